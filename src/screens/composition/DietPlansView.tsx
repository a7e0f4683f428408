import { ERRORS } from 'core';
import type { DietTrackerDiet, DietTrackerPlan } from 'documents';
import { InfoElement, SectionHeader } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { StyleSheet, View } from 'react-native';
import { EMITTER_ELEMENT_ADDS } from '../../data/common/vocabulary';
import { CardButton } from '../../elements/cards/CardButton';
import { ImageCard } from '../../elements/cards/ImageCard';
import { getPlanFromEntities } from '../../elements/entities';
import { ElementHead } from '../../elements/head/ElementHead';
import { MacroNutrientsSummaryInfo } from '../../elements/panels/MacroNutrientsSummaryInfo';
import { StepDivider } from '../../elements/panels/StepDivider';
import { useEditPopup } from '../../elements/useEditPopup';
import { useElementPlace } from '../../elements/useElementPlace';
import { useHeaderAction } from '../../elements/useHeaderAction';
import { UpdateDietPlanPopup } from './UpdateDietPlanPopup';

/** Lists the days of a diet, and lets the user edit them. */
export function DietPlansView({ diet }: { diet: DietTrackerDiet }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { providerId, getPath } = useElementPlace('diet', diet.id);
  const add = () => push(getPath('add'));
  useHeaderAction(EMITTER_ELEMENT_ADDS, add);
  const { open, popup } = useEditPopup<{ plan: DietTrackerPlan; target: number }>((chosen, state) => (
    <UpdateDietPlanPopup {...chosen} {...state} diet={diet} providerId={providerId} />
  ));

  const days = diet.plans.plans.flatMap(({ day: target, planId }) => {
    const plan = getPlanFromEntities(planId, diet.children.entities);
    return plan ? { target, plan } : [];
  });
  return (
    <>
      <ElementHead compact kind="diet" element={diet} />
      <SectionHeader title={t('DAILY_AVERAGE')} style={styles.title} />
      <MacroNutrientsSummaryInfo nutrients={diet.plans.combined.nutrients} />
      <SectionHeader title={t('DAYS')} style={styles.title} />
      {!days.length && <InfoElement error={ERRORS.NO_CONTENT} onAction={add} buttonText={t('EDIT_PLANS')} />}
      {days.map((day, index) => (
        <View key={day.target} style={styles.day}>
          <StepDivider number={index + 1} />
          <ImageCard
            full
            withChildren
            item={{ kind: 'plan', element: day.plan }}
            providerId={providerId}
            ancestor={{ type: 'diet', id: diet.id }}
            action={<CardButton type="edit" onPress={() => open(day)} />}
          />
        </View>
      ))}
      {popup}
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 12, marginBottom: 0 },
  day: { gap: 12 },
});
