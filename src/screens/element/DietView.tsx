import { ERRORS } from 'core';
import type { DietTrackerDiet, DietTrackerPlan } from 'documents';
import {
  Clickable,
  Segment,
  SIDE_PADDING,
  Strip,
  type StyleFactoryInput,
  SvgNames,
  Swipeable,
  type SwipeableHandle,
  Typography,
  useScroll,
  useStyles,
  useTheme,
} from 'halvora-components';
import { Description, InfoElement, Mounter, SectionHeader, SummaryInfo } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageCard } from '../../elements/cards/ImageCard';
import { getPlanFromEntities } from '../../elements/entities';
import { BlocksLoading } from '../../elements/frame/BlocksLoading';
import { ElementHead } from '../../elements/head/ElementHead';
import { InstructionsList, useInstructionsSegment, usePlanInstructions } from '../../elements/panels/Instructions';
import { MacroNutrients } from '../../elements/panels/MacroNutrients';
import { ScheduleAction } from '../../elements/schedule/ScheduleAction';
import { useElementLangs } from '../../elements/texts';
import { useElementPlace } from '../../elements/useElementPlace';
import { EditMenu } from './EditMenu';
import { PlanMeals } from './PlanView';
import { useSummaryFigures } from './useSummaryFigures';

/** A day is slow to render. It shows a placeholder for this many milliseconds, so that the swipe to it stays smooth. */
const DAY_DELAY = 500;
const DAY_BLOCKS = [205, 24, 108, 108];

/** Shows a diet, which has a plan for each of its days. */
export function DietView({ diet }: { diet: DietTrackerDiet }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { providerId, getPath } = useElementPlace('diet', diet.id);
  const { description } = useElementLangs(diet);
  const [day, setDay] = useState(1);
  const pages = useRef<SwipeableHandle>(null);

  const days = diet.plans.plans;
  return (
    <>
      <ElementHead kind="diet" element={diet}>
        <ScheduleAction kind="diet" element={diet} providerId={providerId} />
      </ElementHead>
      <DietSummaryInfo diet={diet} />
      {!!description && <Description description={description} tags={diet.tags.length ? diet.tags : undefined} />}
      <SectionHeader title={t('DAILY_AVERAGE')} style={styles.title} />
      <MacroNutrients nutrients={diet.plans.combined.nutrients} />
      <SectionHeader title={t('DAYS')} style={styles.title} />
      {days.length ? (
        <>
          <DietDaysPicker
            days={days.map((entry) => entry.day)}
            selectedDay={day}
            onSelect={(next) => pages.current?.scrollToIndex({ index: next - 1 })}
          />
          <Swipeable
            autoHeight
            style={styles.days}
            index={day - 1}
            setRef={(handle) => {
              pages.current = handle;
            }}
            onIndexChanged={(index) => setDay(index + 1)}
          >
            {days.map((entry) => (
              <View key={entry.day} style={styles.page}>
                <Mounter
                  mount={entry.day === day}
                  placeholder={<BlocksLoading heights={DAY_BLOCKS} />}
                  delay={entry.day === 1 ? 0 : DAY_DELAY}
                >
                  <DietDay diet={diet} day={entry.day} providerId={providerId} />
                </Mounter>
              </View>
            ))}
          </Swipeable>
        </>
      ) : (
        <InfoElement error={ERRORS.NO_CONTENT} onAction={() => push(getPath('parts'))} buttonText={t('EDIT_PLANS')} />
      )}
      <EditMenu title={t('EDIT_DIET')} paths={{ editDescription: getPath('edit'), editPlans: getPath('parts') }} />
    </>
  );
}

function DietDay({ diet, day, providerId }: { diet: DietTrackerDiet; day: number; providerId?: string | null }) {
  const { t } = useTranslate();
  const segment = useInstructionsSegment('PLAN');
  const planId = diet.plans.plans.find((entry) => entry.day === day)?.planId;
  const plan = getPlanFromEntities(planId, diet.children.entities);
  const instructions = usePlanInstructions(plan);
  const ancestor = { type: 'diet', id: diet.id } as const;
  if (!plan) return <InfoElement error={ERRORS.NO_CONTENT} />;
  return (
    <View style={styles.day}>
      {instructions.length > 0 && <Segment {...segment} />}
      {segment.selected === 'instructions' ? (
        <InstructionsList instructions={instructions} />
      ) : (
        <>
          <ImageCard
            full
            withChildren
            item={{ kind: 'plan', element: plan }}
            providerId={providerId}
            ancestor={ancestor}
          />
          <SectionHeader title={t('MEALS')} style={styles.title} />
          <PlanMeals plan={plan} providerId={providerId} ancestor={ancestor} />
        </>
      )}
    </View>
  );
}

interface DietDaysPickerProps {
  days: readonly number[];
  selectedDay: number;
  onSelect: (day: number) => void;
}

function DietDaysPicker({ days, selectedDay, onSelect }: DietDaysPickerProps) {
  const box = useStyles(createBox);
  const color = useTheme().links.roles.primary.colors.default;
  const x = days.indexOf(selectedDay) * (BOX + SIDE_PADDING) - SIDE_PADDING / 2;
  const { setScrollRef } = useScroll(Math.max(x, 0), 0, true);
  return (
    <Strip ref={setScrollRef} toPageEdge gap={SIDE_PADDING} inset={SIDE_PADDING} outset={SIDE_PADDING}>
      {days.map((day) => {
        const selected = day === selectedDay;
        return (
          <Clickable
            key={day}
            selected={selected}
            onPress={() => onSelect(day)}
            style={[box, selected && { borderWidth: 2, borderColor: color }]}
          >
            <Typography fontWeight="bold" role="secondary" color={selected ? color : undefined}>
              {day}
            </Typography>
          </Clickable>
        );
      })}
    </Strip>
  );
}

function DietSummaryInfo({ diet: { goal, plans, children } }: { diet: DietTrackerDiet }) {
  const figures = useSummaryFigures();
  const days = plans.plans.length;
  const dailyPlans = Object.values(children.entities.plans) as Partial<DietTrackerPlan>[];
  const tips = dailyPlans.reduce((sum, { instructions }) => sum + (instructions?.length ?? 0), 0);
  return (
    <SummaryInfo
      size="small"
      items={[
        figures.goal(goal),
        figures.figure('DAYS', days, SvgNames.Calendar),
        ...(days ? [figures.averageLevel(plans.combined.cookingLevels.averagePercent)] : []),
        figures.figure('TIPS', tips, SvgNames.Idea),
      ]}
    />
  );
}

const BOX = 40;

const styles = StyleSheet.create({
  title: { paddingTop: 12, marginBottom: 0 },
  // Extend the pages to the edges of the screen, so that cards and their shadows aren't cut off during a swipe.
  days: { marginHorizontal: -SIDE_PADDING },
  page: { paddingHorizontal: SIDE_PADDING },
  day: { gap: 12 },
});

const createBox = ({ colors }: StyleFactoryInput) =>
  ({
    width: BOX,
    height: BOX,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors.neutral.n_7.color,
    backgroundColor: colors.base.b_2.color,
  }) as const;
