import { Meal } from 'core';
import { Dropdown } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { getMealName, sortMeals } from '../../data/common/vocabulary';
import {
  DescriptionField,
  ElementForm,
  type ElementFormProps,
  FormSection,
  NameField,
  PictureSection,
  useCommonFields,
} from './ElementForm';

const MEALS = sortMeals(Object.values(Meal).filter((meal) => meal !== Meal.other));

export function MealForm({ element, loading, onSubmit }: ElementFormProps<'meal'>) {
  const { t } = useTranslate();
  const { texts, image, fields } = useCommonFields(element);
  const [type, setType] = useState(element?.types[0]);
  return (
    <ElementForm loading={loading} onSubmit={() => onSubmit({ ...texts, types: [type] }, image)}>
      <FormSection title="GENERAL">
        <NameField {...fields.name} />
        <Dropdown
          required
          name="type"
          label={t('MEAL')}
          values={MEALS.map((meal) => ({ label: getMealName(meal, t), value: meal }))}
          selected={element?.types[0]}
          onChange={(value) => setType(value as Meal)}
        />
      </FormSection>
      <PictureSection kind="meal" mealType={type} {...fields.picture} />
      <FormSection title="ADDITIONAL">
        <DescriptionField {...fields.description} />
      </FormSection>
    </ElementForm>
  );
}
