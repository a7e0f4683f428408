import { ERRORS } from 'core';
import type { DietTrackerDiet } from 'documents';
import {
  Clickable,
  Segment,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { Description, InfoElement, SectionHeader, SummaryInfo } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { ImageCard } from '../../elements/cards/ImageCard';
import { getPlanFromEntities } from '../../elements/entities';
import { ElementHead } from '../../elements/head/ElementHead';
import { InstructionsList, usePlanInstructions } from '../../elements/panels/Instructions';
import { MacroNutrients } from '../../elements/panels/MacroNutrients';
import { useElementLangs } from '../../elements/texts';
import { useElementPlace } from '../../elements/useElementPlace';
import { EditPopup } from './EditPopup';
import { GOALS, PlanMeals } from './PlanView';

/** All about a diet, which is a plan for each of some days. */
export function DietView({ diet }: { diet: DietTrackerDiet }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { providerId, getPath } = useElementPlace('diet', diet.id);
  const { description } = useElementLangs(diet);
  const [day, setDay] = useState(1);

  const days = diet.plans.plans;
  return (
    <>
      <ElementHead kind="diet" element={diet} />
      <DietSummaryInfo diet={diet} />
      {!!description && <Description description={description} tags={diet.tags.length ? diet.tags : undefined} />}
      <SectionHeader title={t('DAILY_AVERAGE')} style={styles.title} />
      <MacroNutrients nutrients={diet.plans.combined.nutrients} />
      <SectionHeader title={t('DAYS')} style={styles.title} />
      {days.length ? (
        <>
          <DietDaysPicker days={days.map((entry) => entry.day)} selectedDay={day} onSelect={setDay} />
          <DietDay key={day} diet={diet} day={day} providerId={providerId} />
        </>
      ) : (
        <InfoElement error={ERRORS.NO_CONTENT} onAction={() => push(getPath('parts'))} buttonText={t('EDIT_PLANS')} />
      )}
      <EditPopup title={t('EDIT_DIET')} paths={{ editDescription: getPath('edit'), editPlans: getPath('parts') }} />
    </>
  );
}

const PAGES = ['plans', 'instructions'] as const;

function DietDay({ diet, day, providerId }: { diet: DietTrackerDiet; day: number; providerId?: string | null }) {
  const { t } = useTranslate();
  const [page, setPage] = useState<(typeof PAGES)[number]>('plans');
  const planId = diet.plans.plans.find((entry) => entry.day === day)?.planId;
  const plan = getPlanFromEntities(planId, diet.children.entities);
  const instructions = usePlanInstructions(plan);
  const ancestor = { type: 'diet', id: diet.id } as const;
  if (!plan) return <InfoElement error={ERRORS.NO_CONTENT} />;
  return (
    <>
      {instructions.length > 0 && (
        <Segment
          type="round"
          size="small"
          items={[
            { label: t('PLAN'), value: PAGES[0] },
            { label: t('INSTRUCTIONS'), value: PAGES[1] },
          ]}
          selected={page}
          onChange={setPage}
        />
      )}
      {page === 'instructions' ? (
        <InstructionsList instructions={instructions} />
      ) : (
        <>
          <ImageCard full item={{ kind: 'plan', element: plan }} providerId={providerId} ancestor={ancestor} />
          <SectionHeader title={t('MEALS')} style={styles.title} />
          <PlanMeals plan={plan} providerId={providerId} ancestor={ancestor} />
        </>
      )}
    </>
  );
}

interface DietDaysPickerProps {
  days: readonly number[];
  selectedDay: number;
  onSelect: (day: number) => void;
}

function DietDaysPicker({ days, selectedDay, onSelect }: DietDaysPickerProps) {
  const box = useStyles(createBox);
  const color = useColors().actions.primary.default.color;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: 16 }}>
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
    </ScrollView>
  );
}

function DietSummaryInfo({ diet }: { diet: DietTrackerDiet }) {
  const { t } = useTranslate();
  const color = useColors().neutral.n_3.color;
  const icon = (name: SvgNames) => ({ icon: <SvgIcon name={name} height={20} color={color} />, iconHeight: 20 });
  const goal = GOALS[diet.goal];
  const tips = Object.values(diet.children.entities.plans).reduce(
    (sum, plan) => sum + ((plan as { instructions?: { length: number } }).instructions?.length ?? 0),
    0,
  );
  return (
    <SummaryInfo
      size="small"
      items={[
        { title: t('GOAL'), value: goal ? t(goal) : '', ...icon(SvgNames.Target) },
        { title: t('DAYS'), value: diet.plans.plans.length, ...icon(SvgNames.Calendar) },
        { title: t('TIPS'), value: tips, ...icon(SvgNames.Idea) },
      ]}
    />
  );
}

const styles = StyleSheet.create({ title: { paddingTop: 12, marginBottom: 0 } });

const createBox = ({ colors }: StyleFactoryInput) =>
  ({
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors.neutral.n_7.color,
    backgroundColor: colors.base.b_2.color,
  }) as const;
