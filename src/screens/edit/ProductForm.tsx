import { MAX_CALORIES_PRODUCT, MAX_MACRO_NUTRIENT_PRODUCT } from 'core';
import { Button, InputTypes, SIDE_PADDING, Strip, Typography } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { useNamedPortions } from '../../elements/portions';
import {
  DescriptionField,
  ElementForm,
  type ElementFormProps,
  FormSection,
  NameField,
  PictureSection,
  TextField,
  useCommonFields,
} from './ElementForm';

const CALORIES = Array.from({ length: 20 }, (_, index) => 50 * (index + 1));
const MACROS = [
  ['proteins', 'PROTEINS'],
  ['fats', 'FATS'],
  ['carbs', 'CARBS'],
] as const;

export function ProductForm({ element, loading, onSubmit }: ElementFormProps<'product'>) {
  const { t } = useTranslate();
  const { texts, image, fields } = useCommonFields(element);
  const stored = element?.nutrients;
  const [calories, setCalories] = useState(stored?.calories);
  const [macros, setMacros] = useState({
    proteins: stored?.macro.proteins.value ?? 0,
    fats: stored?.macro.fats.value ?? 0,
    carbs: stored?.macro.carbs.value ?? 0,
  });
  const [portions] = useState(useNamedPortions(element));

  const nutrients = {
    ...stored,
    calories,
    macro: {
      proteins: { value: macros.proteins },
      carbs: { types: {}, ...stored?.macro.carbs, value: macros.carbs },
      fats: { types: {}, ...stored?.macro.fats, value: macros.fats },
    },
  };
  const getDefaultName = (amount = 0) => t('CALORIES_FOOD_NAME_$', { calories: amount });
  const defaultName = getDefaultName(calories);
  const changeCalories = (amount?: number) => {
    setCalories(amount);
    // The default name contains the calories, so it changes with them.
    if (fields.name.value === defaultName) fields.name.onChange(getDefaultName(amount));
  };
  const per100Grams = (
    <Typography size="small" role="tertiary">
      {t('PER_100_GRAM')}
    </Typography>
  );
  return (
    <ElementForm
      loading={loading}
      onSubmit={() => onSubmit({ ...texts, name: texts.name || defaultName, nutrients, portions }, image)}
    >
      <FormSection title="GENERAL" additional={per100Grams}>
        <TextField
          required
          name="calories"
          text="CALORIES"
          type={InputTypes.Number}
          max={MAX_CALORIES_PRODUCT}
          value={calories}
          onChange={changeCalories}
        />
        <Strip gap={8} inset={SIDE_PADDING} outset={SIDE_PADDING} contentContainerStyle={{ paddingVertical: 4 }}>
          {CALORIES.map((amount) => (
            <Button key={amount} size="small" role="neutral" onPress={() => changeCalories(amount)}>
              {String(amount)}
            </Button>
          ))}
        </Strip>
        <NameField
          {...fields.name}
          required={!!element}
          description={!element && !fields.name.value && calories ? defaultName : undefined}
        />
      </FormSection>
      <PictureSection kind="product" {...fields.picture} />
      <FormSection title="NUTRIENTS" additional={per100Grams}>
        {MACROS.map(([macro, text]) => (
          <TextField
            key={macro}
            required
            name={macro}
            text={text}
            label={`${t(text)} (${t('GRAM')})`}
            placeholder={`${t(text)} (${t('GRAM')})`}
            type={InputTypes.Decimal}
            max={MAX_MACRO_NUTRIENT_PRODUCT}
            value={macros[macro]}
            onChange={(value) => setMacros((before) => ({ ...before, [macro]: value }))}
          />
        ))}
      </FormSection>
      <FormSection title="ADDITIONAL">
        <DescriptionField {...fields.description} />
      </FormSection>
    </ElementForm>
  );
}
