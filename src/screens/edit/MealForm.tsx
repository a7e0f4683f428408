import { Meal } from 'core';
import { Dropdown } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { getMealName, sortMeals } from '../../data/common/vocabulary';
import { ElementForm, type ElementFormProps } from './ElementForm';

const MEALS = sortMeals(Object.values(Meal).filter((meal) => meal !== Meal.other));

export function MealForm({ element, loading, onSubmit }: ElementFormProps<'meal'>) {
  const { t } = useTranslate();
  const [type, setType] = useState(element?.types[0]);
  return (
    <ElementForm
      kind="meal"
      element={element}
      loading={loading}
      mealType={type}
      onSubmit={(texts, image) => onSubmit({ ...texts, types: [type] }, image)}
      afterName={
        <Dropdown
          required
          name="type"
          label={t('MEAL')}
          values={MEALS.map((meal) => ({ label: getMealName(meal, t), value: meal }))}
          selected={element?.types[0]}
          onChange={(value) => setType(value as Meal)}
        />
      }
    />
  );
}
