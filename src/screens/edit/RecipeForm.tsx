import { Level, PORTIONS_MAX } from 'core';
import { Dropdown, InputTypes } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { useCookingLevelOptions } from '../../elements/options';
import { useNamedPortions } from '../../elements/portions';
import { useElementLangs, useReadText } from '../../elements/texts';
import {
  DescriptionField,
  ElementForm,
  type ElementFormProps,
  FormSection,
  LongTextField,
  NameField,
  PictureSection,
  TextField,
  useCommonFields,
} from './ElementForm';

const MAX_MINUTES = 99_999;
const TIMES = [
  ['cook', 'COOKING_TIME'],
  ['prep', 'PREPARATION_TIME'],
  ['wait', 'WAIT_TIME'],
] as const;

export function RecipeForm({ element, loading, onSubmit }: ElementFormProps<'recipe'>) {
  const { t } = useTranslate();
  const readText = useReadText();
  const levels = useCookingLevelOptions();
  const { texts, image, fields } = useCommonFields(element);
  const [note, setNote] = useState(useElementLangs(element).note);
  const [servings, setServings] = useState<number | undefined>(element?.servings || 1);
  const [cookingLevel, setCookingLevel] = useState(element?.cookingLevel ?? Level.easy);
  const [times, setTimes] = useState<{ cook?: number; prep?: number; wait?: number }>(element?.times ?? {});
  const [portions] = useState(useNamedPortions(element));
  // This form can't change the steps, but has to send them in the user's language: once the user has saved the recipe,
  // the app no longer translates its texts.
  const [steps] = useState(() => ({
    length: element?.steps.length ?? 0,
    items: (element?.steps.items ?? []).map((step) => ({
      ...step,
      description: readText(step, 'description', element?.originLang),
    })),
  }));

  const { cook = 0, prep = 0, wait = 0 } = times;
  const details = { servings, cookingLevel, times: { cook, prep, wait, total: cook + prep + wait }, portions, steps };
  return (
    <ElementForm loading={loading} onSubmit={() => onSubmit({ ...texts, note, ...details }, image)}>
      <FormSection title="GENERAL">
        <NameField {...fields.name} />
        <TextField
          required
          name="servings"
          text="SERVINGS"
          type={InputTypes.Number}
          min={1}
          max={PORTIONS_MAX}
          value={servings}
          onChange={setServings}
        />
      </FormSection>
      <FormSection title="OPTIONAL">
        <Dropdown
          name="cookingLevel"
          label={t('LEVEL_OF_COOKING')}
          values={levels}
          selected={element?.cookingLevel ?? Level.easy}
          onChange={(value) => setCookingLevel(value as Level)}
        />
        {TIMES.map(([time, text]) => (
          <TextField
            key={time}
            name={`${time}Time`}
            text={text}
            label={`${t(text)} (${t('MINUTES')})`}
            type={InputTypes.Number}
            max={MAX_MINUTES}
            value={times[time]}
            onChange={(value) => setTimes((before) => ({ ...before, [time]: value }))}
          />
        ))}
      </FormSection>
      <PictureSection kind="recipe" {...fields.picture} />
      <FormSection title="ADDITIONAL">
        <DescriptionField {...fields.description} />
        <LongTextField name="note" text="NOTE" value={note} onChange={setNote} />
      </FormSection>
    </ElementForm>
  );
}
