import { type DrawingProps, FadeInOut, useDelay, useRightToLeft } from 'halvora-components';
import {
  CalendarLeaf,
  Chart,
  Fire,
  Floating,
  Magnifier,
  PibboCelebrating,
  PibboCooking,
  PibboHappy,
  PibboWaving,
  Star,
  Target,
  Trophy,
} from 'halvora-elements';
import type { TextKey } from 'halvora-localization';
import type { ComponentType } from 'react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getElementPreviewByType, getMealIconByType } from '../../elements/pictures';

/** The height is in points, the position in per cent of `PICTURE_SIZE`. */
type Item = readonly [Picture: ComponentType<DrawingProps>, height: number, top: number, left: number];

interface Slide {
  /** Unset for the first slide, which welcomes the user instead. */
  title?: TextKey;
  text: TextKey;
  items: readonly Item[];
}

export const SLIDES: readonly Slide[] = [
  {
    text: 'THE_APP_HELPS_YOU_TO_TRACK_YOUR_WATER',
    items: [
      [PibboWaving, 190, 20, 16],
      [getElementPreviewByType('product'), 62, 17, 2],
      [getMealIconByType('snack'), 54, 66, 78],
      [getMealIconByType('brunch'), 50, 17, 74],
    ],
  },
  {
    title: 'DIETS_PLANS_RECIPES',
    text: 'DIET_TRACKER_MEAL_PLANNER_CALORIE_COUNTER',
    items: [
      [PibboCooking, 180, 22, 18],
      [getElementPreviewByType('diet'), 70, 17, 0],
      [getElementPreviewByType('recipe'), 70, 17, 74],
      [CalendarLeaf, 60, 68, 0],
    ],
  },
  {
    title: 'CALORIE_COUNTER',
    text: 'CALCULATE_CALORIES_AND_NUTRIENTS',
    items: [
      [PibboHappy, 180, 22, 20],
      [Fire, 66, 17, 4],
      [Chart, 62, 17, 76],
      [Magnifier, 60, 68, 74],
    ],
  },
  {
    title: 'TRACK_YOUR_GOALS',
    text: 'PERSONALIZED_SETTINGS_TO_ACHIEVE_RESULT',
    items: [
      [PibboCelebrating, 180, 24, 14],
      [Target, 72, 17, 0],
      [Trophy, 66, 17, 76],
      [Star, 50, 70, 80],
    ],
  },
];

export const PICTURE_SIZE = 280;
const FADE_MS = 350;

/** The animated pictures of a slide. They fade in only the first time that the slide is visible. */
export function SlideImageWrapper({
  items,
  visible,
  delay,
}: Pick<Slide, 'items'> & { visible: boolean; delay: number }) {
  const [seen, setSeen] = useState(visible);
  if (visible && !seen) setSeen(true);
  const ready = useDelay(delay);
  const rightToLeft = useRightToLeft();
  if (!seen || !ready) return null;
  return (
    <FadeInOut animationTime={FADE_MS} style={StyleSheet.absoluteFill}>
      {items.map(([Picture, height, top, left], index) => {
        const width = index ? height : height * 1.1;
        const fromLeft = (PICTURE_SIZE * left) / 100;
        // The drawings aren't mirrored in right-to-left layouts, so don't mirror their positions either.
        const start = rightToLeft ? PICTURE_SIZE - fromLeft - width : fromLeft;
        return (
          <Floating
            key={`${top} ${left}`}
            delay={index * 300}
            duration={1800 + index * 200}
            style={{ position: 'absolute', top: `${top}%`, start }}
          >
            <View style={{ height }}>
              <Picture height={height} width={width} />
            </View>
          </Floating>
        );
      })}
    </FadeInOut>
  );
}
