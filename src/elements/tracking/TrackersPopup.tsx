import { Meal } from 'core';
import {
  Button,
  Clickable,
  ShadowElevation,
  SIDE_PADDING,
  type StyleFactoryInput,
  SvgNames,
  Typography,
  useMobileSize,
  useStyles,
} from 'halvora-components';
import { LARGE_SCREEN_DEFAULT_MODAL_WIDTH, Popup, type PopupProps } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { StyleSheet, View } from 'react-native';
import { getMealName } from '../../data/common/vocabulary';
import { useTargetDay } from '../../data/day/accessors';
import { getMealIconByType } from '../pictures';
import { getDayMeals } from './meals';

/**
 * Six or more meals need a larger ring and smaller circles. Otherwise, a name would overlap the next circle, and a tap
 * on the name would select the wrong meal.
 */
const SIZES = { few: { ring: 320, circle: 80, picture: 50 }, many: { ring: 400, circle: 70, picture: 44 } };
const ITEM = { width: 104, height: 112 };

interface TrackersPopupProps extends Pick<PopupProps, 'visible' | 'onStatus'> {
  onSelect: (meal: Meal) => void;
  onCancel: () => void;
}

/** Lets the user choose one of today's meals. They are arranged in a circle, sorted by time. */
export function TrackersPopup({ onSelect, onCancel, ...popup }: TrackersPopupProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { day } = useTargetDay(); // today, because no timestamp is given
  const maxWidth = useMobileSize() ? undefined : LARGE_SCREEN_DEFAULT_MODAL_WIDTH;
  const meals = [...new Set([...getDayMeals(day), Meal.other])].slice(0, 7);
  const isCrowded = meals.length > 5;
  const { ring, circle, picture } = SIZES[isCrowded ? 'many' : 'few'];
  const start = meals.length === 6 ? Math.PI / 6 : 0; // turns the circle, so that six meals form three rows of two
  return (
    <Popup
      {...popup}
      name={t('SELECT_MEAL')}
      maxWidth={maxWidth}
      withClose={false}
      staticView={false}
      onClose={onCancel}
    >
      <View style={styles.body}>
        <View style={[styles.ring, { height: ring }]}>
          {meals.map((meal, index) => {
            const angle = start + (index * 2 * Math.PI) / meals.length;
            const Picture = getMealIconByType(meal);
            return (
              <Clickable
                key={meal}
                onPress={() => onSelect(meal)}
                style={[
                  styles.item,
                  isCrowded && styles.crowded,
                  {
                    start: ((styles.ring.width - ITEM.width) / 2) * (1 + Math.sin(angle)),
                    top: ((ring - ITEM.height) / 2) * (1 - Math.cos(angle)),
                  },
                ]}
              >
                <View style={[styles.circle, { width: circle, height: circle }]}>
                  <Picture height={picture} />
                </View>
                <Typography fontWeight="bold" align="center" numberOfLines={2} style={styles.name}>
                  {getMealName(meal, t)}
                </Typography>
              </Clickable>
            );
          })}
        </View>
        <Button
          type="round"
          role="neutral"
          size="large"
          aria-label={t('CLOSE')}
          iconLeft={SvgNames.Close}
          iconSize={20}
          shadowElevation={ShadowElevation.NO_ELEVATION}
          onPress={onCancel}
        />
      </View>
    </Popup>
  );
}

const createStyles = ({ colors, insets, window }: StyleFactoryInput) =>
  StyleSheet.create({
    body: { alignItems: 'center', gap: 16, paddingTop: 20, paddingBottom: 20 + insets.bottom },
    ring: { width: Math.min(SIZES.few.ring, window.width - 2 * SIDE_PADDING) }, // fits into the popup on narrow screens
    item: { position: 'absolute', ...ITEM, alignItems: 'center' },
    crowded: { pointerEvents: 'box-none' }, // the boxes overlap, so only the circles and names catch taps
    circle: {
      borderRadius: 40,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.primary.p_10.color,
    },
    name: { paddingTop: 6 },
  });
