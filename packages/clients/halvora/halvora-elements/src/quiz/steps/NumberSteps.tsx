import { convert, U, type Unit } from 'calculators';
import {
  Goal,
  MAX_BODY_HEIGHT,
  MAX_BODY_WEIGHT,
  MetricSystem,
  MIN_BODY_HEIGHT,
  MIN_BODY_WEIGHT,
  prepareFloat,
} from 'core';
import {
  Input,
  InputTypes,
  invalid,
  Segment,
  SvgNames,
  ToastTypes,
  useFormField,
  useToasts,
  VALID,
} from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useLatest } from 'hooks';
import { useCallback, useEffect } from 'react';
import { View } from 'react-native';
import type { GoalWeightValue, QuizStepProps } from '../types';

const MEASURES = {
  weight: { metric: U.KILOGRAM, imperial: U.POUND, min: MIN_BODY_WEIGHT, max: MAX_BODY_WEIGHT },
  height: { metric: U.CM, imperial: U.FOOT, min: MIN_BODY_HEIGHT, max: MAX_BODY_HEIGHT },
} satisfies Record<string, Record<MetricSystem, Unit> & { min: number; max: number }>;
type Measure = keyof typeof MEASURES;

/** Formats feet as feet and inches. Users who type 5.11 for 5′ 11″ then see that it means 5′ 1″. */
function formatFeet(feet: number) {
  const inches = Math.round(feet * 12);
  return `${Math.floor(inches / 12)}′ ${inches % 12}″`;
}

interface MeasureFieldProps {
  measure: Measure;
  metricSystem: MetricSystem;
  name: string;
  icon: SvgNames;
  label?: TextKey;
  placeholder: TextKey;
  /** Always in metric units. */
  value?: number | '';
  onChange: (value?: number) => void;
}

/**
 * An input for a number in the user's units. The `key` remounts it when they change the units, so that it shows the
 * converted value.
 */
function MeasureField({ measure, metricSystem, name, icon, label, placeholder, value, onChange }: MeasureFieldProps) {
  const { t } = useTranslate();
  const { metric, min, max, ...units } = MEASURES[measure];
  const shown = metricSystem === MetricSystem.imperial ? units.imperial : metric;
  const toShown = (kept: number) => convert(metric, shown, kept);
  return (
    <Input
      key={metricSystem}
      name={name}
      type={InputTypes.Decimal}
      size="large"
      required
      localState
      iconLeft={icon}
      label={label && t(label)}
      placeholder={t(placeholder)}
      description={value && shown === U.FOOT ? formatFeet(toShown(value)) : undefined}
      min={toShown(min)}
      max={toShown(max)}
      value={value ? prepareFloat({ value: toShown(value) }) : undefined}
      onChange={(typed) => onChange(typed === undefined ? undefined : convert(shown, metric, typed))}
    />
  );
}

type SwitchProps = Pick<QuizStepProps, 'metricSystem' | 'onChangeMetricSystem'> & { measure: Measure };

const UnitSwitch = ({ measure, metricSystem, onChangeMetricSystem }: SwitchProps) => (
  <Segment
    size="small"
    items={[MetricSystem.metric, MetricSystem.imperial].map((system) => ({
      value: system,
      label: MEASURES[measure][system].toUpperCase(),
    }))}
    selected={metricSystem}
    onChange={onChangeMetricSystem}
  />
);

const FIELDS = {
  weight: { icon: SvgNames.Weights, placeholder: 'YOUR_WEIGHT' },
  height: { icon: SvgNames.Ruler, placeholder: 'YOUR_HEIGHT' },
} as const;

export function MeasureStep({ name, value, onFieldChange, ...units }: QuizStepProps<number>) {
  const measure = name as Measure;
  return (
    <View>
      <UnitSwitch measure={measure} {...units} />
      <MeasureField
        {...FIELDS[measure]}
        measure={measure}
        metricSystem={units.metricSystem}
        name={name}
        value={value}
        onChange={(next) => onFieldChange({ name, value: next })}
      />
    </View>
  );
}

/** Returns an error text if the goal weight contradicts the general goal to lose or gain weight. */
const getGoalFault = (goal: unknown, { current, goal: wanted }: GoalWeightValue): TextKey | undefined => {
  if (!current || !wanted) return; // the inputs report missing values
  if (goal === Goal.loseWeight && wanted >= current) return 'CURRENT_WEIGHT_MUST_BE_GREATER';
  if (goal === Goal.gainMass && current >= wanted) return 'GOAL_WEIGHT_MUST_BE_GREATER';
};

export function GoalWeightStep({ name, value, onFieldChange, values, ...units }: QuizStepProps<GoalWeightValue>) {
  const weights = value || {};
  const latest = useLatest(weights);
  const field = (key: keyof GoalWeightValue, text: TextKey, icon: SvgNames) => (
    <MeasureField
      measure="weight"
      metricSystem={units.metricSystem}
      name={key}
      icon={icon}
      label={text}
      placeholder={text}
      value={weights[key]}
      onChange={(next) => {
        latest.current = { ...latest.current, [key]: next };
        onFieldChange({ name, value: latest.current });
      }}
    />
  );
  return (
    <View style={{ gap: 12 }}>
      <UnitSwitch measure="weight" {...units} />
      {field('current', 'CURRENT_WEIGHT', SvgNames.Weights)}
      {field('goal', 'GOAL_WEIGHT', SvgNames.Flag)}
      <GoalRule fault={getGoalFault(values.find((answer) => answer.name === 'generalGoal')?.value, weights)} />
    </View>
  );
}

/**
 * Makes the form invalid if the user wants to lose weight, but enters a higher goal weight, or the other way round.
 * Submitting the form then shows `fault` in a toast.
 */
function GoalRule({ fault }: { fault?: TextKey }) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const validate = useCallback(() => (fault ? invalid('max') : VALID), [fault]);
  const { message, clearMessage } = useFormField('validGoal', validate);
  useEffect(() => {
    if (!message) return;
    clearMessage();
    if (fault) showToast({ type: ToastTypes.warning, position: 'top', message: t(fault) });
  }, [message, clearMessage, fault, showToast, t]);
  return null;
}
