import { formatNutrient } from 'calculators';
import {
  CUSTOM_PORTION_ALIAS,
  DEFAULT_PORTION_ALIAS,
  DEFAULT_PORTION_WEIGHT,
  PORTION_STEP,
  PORTIONS_MAX,
  PORTIONS_MIN,
  SERVING_PORTION_ALIAS,
} from 'core';
import type { Portion } from 'documents';
import { capitalize } from 'halvora-components';
import { type TextKey, type Translate, useGetLangSet, useTranslate } from 'halvora-localization';
import { useMemo, useState } from 'react';
import type { Ingredient } from './kinds';
import { getGramUnit } from './nutrients';

export interface PortionChoice {
  readonly portionWeight: number;
  readonly portionsNumber: number;
}

/** A portion with its name in the user's language. */
type NamedPortion = Pick<Portion, 'alias' | 'weight'> & { readonly name: string };

const NAMES: Readonly<Record<string, TextKey>> = {
  [DEFAULT_PORTION_ALIAS]: 'DEFAULT',
  [CUSTOM_PORTION_ALIAS]: 'CUSTOM',
  [SERVING_PORTION_ALIAS]: 'SERVING',
};

export const getSelectedPortion = <P extends Pick<Portion, 'weight'>>(portions: readonly P[], weight?: number) =>
  weight === undefined ? undefined : portions.find((portion) => Math.ceil(portion.weight) === Math.ceil(weight));

type Described = Pick<NamedPortion, 'name' | 'weight'>;

/** Whether the name already contains the weight, for example "100 g". */
const hasWeight = ({ name, weight }: Described, unit: string) =>
  new RegExp(`${formatNutrient(weight)}\\s?\\(?${unit}`, 'i').test(name);

const getPrefix = (count?: number) => (count ? `x${formatNutrient(count)} · ` : '');

/** Matches names such as "12.5 (g)". `getPortionString` replaces "(g)" with the weight: "12.5 (30g)". */
const AMOUNT = /^\d+.?\d+ \(g\)$/i;

/** Describes one portion, for example "Slice (30g)". With `count`, it starts with the number of portions. */
export function getPortionString(portion: Described, t: Translate, count?: number) {
  const unit = getGramUnit(t);
  const weight = formatNutrient(portion.weight);
  const prefix = getPrefix(count);
  if (!weight || !unit || hasWeight(portion, unit)) return prefix + capitalize(portion.name);
  const name = AMOUNT.test(portion.name)
    ? formatNutrient(Number.parseFloat(portion.name), 1)
    : capitalize(portion.name);
  return `${prefix}${name} (${weight}${unit})`;
}

/** Describes all portions together, for example "90g ( x3 · slice )". */
export function getTotalPortionString(portion: Described, t: Translate, count?: number) {
  const unit = getGramUnit(t);
  const weight = formatNutrient(portion.weight);
  if (!weight) return t('CUSTOM');
  const prefix = getPrefix(count);
  if (!unit) return prefix + portion.name;
  const isAmount = hasWeight(portion, unit);
  if (isAmount && !count) return `${weight} ${unit}`;
  const total = formatNutrient(portion.weight * (count || 1));
  return `${total}${unit} ( ${prefix}${isAmount ? `${weight} ${unit}` : portion.name} )`;
}

/** Returns the portion that is preselected: 100 g of a food, or one serving of a recipe. */
function getUsualPortion({ kind, element }: Ingredient, t: Translate): NamedPortion {
  if (kind === 'product') return { alias: DEFAULT_PORTION_ALIAS, name: t('DEFAULT'), weight: DEFAULT_PORTION_WEIGHT };
  const serving = element.portions.find(({ alias }) => alias === SERVING_PORTION_ALIAS);
  const weight = serving?.weight || element.ingredients.combined.totalWeight;
  return { alias: SERVING_PORTION_ALIAS, name: t('SERVING'), weight };
}

export function useNamedPortions(element?: Pick<Ingredient['element'], 'portions' | 'originLang'> | null) {
  const { t } = useTranslate();
  const getLangSet = useGetLangSet();
  return useMemo(
    () =>
      (element?.portions ?? []).map((portion) => {
        if (element?.originLang) return { ...portion, name: getLangSet(portion.name) };
        const known = NAMES[portion.alias];
        const name = known ? t(known) : capitalize(getLangSet(portion.langs?.name) || getLangSet(portion.name));
        return { ...portion, name };
      }),
    [element, t, getLangSet],
  );
}

/** Returns the portions of an ingredient, the one that was chosen, and a text that describes it. */
export function usePortions(ingredient: Ingredient, choice?: PortionChoice) {
  const { t } = useTranslate();
  const portions: NamedPortion[] = useNamedPortions(ingredient.element);
  const usual = getUsualPortion(ingredient, t);
  const { portionWeight: weight = usual.weight } = choice ?? {};
  const selected = choice
    ? (getSelectedPortion([...portions, usual], weight) ?? { alias: CUSTOM_PORTION_ALIAS, name: t('CUSTOM'), weight })
    : usual;
  // Portions are compared in whole grams, so `selected` can be slightly heavier than the weight that was chosen.
  const portionString = choice
    ? getTotalPortionString({ ...selected, weight }, t, choice.portionsNumber)
    : getPortionString(selected, t);
  return { portions, selected, portionString };
}

export function usePortionControls(ingredient: Ingredient, initial?: Partial<PortionChoice>) {
  const { t } = useTranslate();
  const usualWeight = getUsualPortion(ingredient, t).weight;
  const start = { weight: initial?.portionWeight || undefined, portionsNumber: initial?.portionsNumber || 1 };
  const [chosen, setChosen] = useState<typeof start>();
  // Until the user chooses a portion, use the current weight of the usual portion: a serving gets heavier when
  // something is added to the recipe.
  const { weight, portionsNumber } = chosen ?? start;
  const portionWeight = weight ?? usualWeight;
  const choice = useMemo(() => ({ portionWeight, portionsNumber }), [portionWeight, portionsNumber]);
  const [custom, setCustom] = useState<NamedPortion>();
  const { portions, selected } = usePortions(ingredient, choice);
  // Keep a custom weight in the list, even after the user has chosen another portion.
  if (selected.alias === CUSTOM_PORTION_ALIAS && selected.weight !== custom?.weight) setCustom(selected);
  const listed = [...portions];
  for (const portion of [selected, custom])
    if (portion && !getSelectedPortion(listed, portion.weight)) listed.push(portion);

  const add = (step: number) =>
    setChosen((before = start) => ({
      ...before,
      portionsNumber: Math.min(Math.max(before.portionsNumber + step, PORTIONS_MIN), PORTIONS_MAX),
    }));
  return {
    choice,
    portions: listed,
    selected,
    setWeight: (chosen: number) => setChosen({ weight: chosen, portionsNumber: 1 }),
    addPortion: portionsNumber + PORTION_STEP <= PORTIONS_MAX ? () => add(PORTION_STEP) : undefined,
    removePortion: portionsNumber - PORTION_STEP >= PORTIONS_MIN ? () => add(-PORTION_STEP) : undefined,
  };
}

export type PortionControls = ReturnType<typeof usePortionControls>;
