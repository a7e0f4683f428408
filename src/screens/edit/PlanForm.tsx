import type { DietType, Goal } from 'core';
import { Dropdown } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { useDietTypeOptions, useGoalOptions } from '../../elements/options';
import { usePlanInstructions } from '../../elements/panels/Instructions';
import { ElementForm, type ElementFormProps, FormSection } from './ElementForm';

/** What a plan or a diet is for, and of which kind it is. */
function useAims(initial: { goal?: Goal; type?: DietType }) {
  const { t } = useTranslate();
  const goals = useGoalOptions();
  const types = useDietTypeOptions();
  const [goal, setGoal] = useState(initial.goal);
  const [type, setType] = useState(initial.type);
  const fields = (
    <FormSection title="OPTIONAL">
      <Dropdown
        name="goal"
        label={t('GOAL')}
        values={goals}
        selected={initial.goal}
        onChange={(value) => setGoal(value as Goal)}
      />
      <Dropdown
        name="dietType"
        label={t('DIET_TYPE')}
        values={types}
        selected={initial.type}
        onChange={(value) => setType(value as DietType)}
      />
    </FormSection>
  );
  return { goal, type, fields };
}

export function PlanForm({ element, loading, onSubmit }: ElementFormProps<'plan'>) {
  const { goal, type, fields } = useAims({ goal: element?.goal, type: element?.dietType });
  // They are sent back with the texts that the user has read.
  const texts = usePlanInstructions(element ?? undefined);
  const [instructions] = useState({
    length: element?.instructions.length ?? 0,
    items: (element?.instructions.items ?? []).map((item, index) => ({
      ...item,
      description: texts[index]?.description ?? '',
    })),
  });
  return (
    <ElementForm
      kind="plan"
      element={element}
      loading={loading}
      onSubmit={(own, image) => onSubmit({ ...own, instructions, goal, dietType: type }, image)}
      beforePicture={fields}
    />
  );
}

export function DietForm({ element, loading, onSubmit }: ElementFormProps<'diet'>) {
  const { goal, type, fields } = useAims({ goal: element?.goal, type: element?.type });
  return (
    <ElementForm
      kind="diet"
      element={element}
      loading={loading}
      onSubmit={(own, image) => onSubmit({ ...own, goal, type }, image)}
      beforePicture={fields}
    />
  );
}
