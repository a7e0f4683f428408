import type { DietType, Goal } from 'core';
import { Dropdown } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { useDietTypeOptions, useGoalOptions } from '../../elements/options';
import { usePlanInstructions } from '../../elements/panels/Instructions';
import {
  DescriptionField,
  ElementForm,
  type ElementFormProps,
  FormSection,
  NameField,
  PictureSection,
  useCommonFields,
} from './ElementForm';

interface GoalAndTypeProps {
  goal?: Goal;
  type?: DietType;
  onGoal: (goal?: Goal) => void;
  onType: (type?: DietType) => void;
}

function GoalAndTypeSection({ goal, type, onGoal, onType }: GoalAndTypeProps) {
  const { t } = useTranslate();
  return (
    <FormSection title="OPTIONAL">
      <Dropdown
        name="goal"
        label={t('GOAL')}
        values={useGoalOptions()}
        selected={goal}
        onChange={(value) => onGoal(value as Goal)}
      />
      <Dropdown
        name="dietType"
        label={t('DIET_TYPE')}
        values={useDietTypeOptions()}
        selected={type}
        onChange={(value) => onType(value as DietType)}
      />
    </FormSection>
  );
}

export function PlanForm({ element, loading, onSubmit }: ElementFormProps<'plan'>) {
  const { texts, image, fields } = useCommonFields(element);
  const [goal, setGoal] = useState(element?.goal);
  const [dietType, setDietType] = useState(element?.dietType);
  // This form can't change the instructions, but has to send them in the user's language: once the user has saved the
  // plan, the app no longer translates its texts.
  const steps = usePlanInstructions(element ?? undefined);
  const [instructions] = useState({
    length: element?.instructions.length ?? 0,
    items: (element?.instructions.items ?? []).map((item, index) => ({
      ...item,
      description: steps[index]?.description ?? '',
    })),
  });
  return (
    <ElementForm loading={loading} onSubmit={() => onSubmit({ ...texts, instructions, goal, dietType }, image)}>
      <FormSection title="GENERAL">
        <NameField {...fields.name} />
      </FormSection>
      <GoalAndTypeSection goal={element?.goal} type={element?.dietType} onGoal={setGoal} onType={setDietType} />
      <PictureSection kind="plan" {...fields.picture} />
      <FormSection title="ADDITIONAL">
        <DescriptionField {...fields.description} />
      </FormSection>
    </ElementForm>
  );
}

export function DietForm({ element, loading, onSubmit }: ElementFormProps<'diet'>) {
  const { texts, image, fields } = useCommonFields(element);
  const [goal, setGoal] = useState(element?.goal);
  const [type, setType] = useState(element?.type);
  return (
    <ElementForm loading={loading} onSubmit={() => onSubmit({ ...texts, goal, type }, image)}>
      <FormSection title="GENERAL">
        <NameField {...fields.name} />
      </FormSection>
      <GoalAndTypeSection goal={element?.goal} type={element?.type} onGoal={setGoal} onType={setType} />
      <PictureSection kind="diet" {...fields.picture} />
      <FormSection title="ADDITIONAL">
        <DescriptionField {...fields.description} />
      </FormSection>
    </ElementForm>
  );
}
