import { type EnumOf, enumOf, type Frequency, type Gender, type Goal, type MetricSystem } from 'core';
import type { DrawingProps, IconSource } from 'halvora-components';
import type { ComponentType } from 'react';

/** The pages that the questionnaire knows; the last three close a first run. */
export const QuizFieldType = enumOf(
  'gender',
  'weight',
  'goalWeight',
  'activity',
  'height',
  'birth',
  'generalGoal',
  'level',
  'trainingSchedule',
  'custom',
  'notifications',
  'tracking',
  'registration',
);
export type QuizFieldType = EnumOf<typeof QuizFieldType>;

/** An answer, by the name of its step. */
export interface QuizFieldValue {
  readonly name: string;
  readonly value: unknown;
}

/** In kilograms. */
export interface GoalWeightValue {
  readonly current?: number;
  readonly goal?: number;
}

/** The answers that are kept in the account, in its own units. */
export interface QuizAnswers {
  gender: Gender;
  generalGoal: Goal;
  /** Whole seconds since 1970. */
  birth: number;
  weight: number;
  goalWeight: GoalWeightValue;
  height: number;
  activity: Frequency;
}

/** What every page is rendered with. */
export interface QuizStepProps<Value = unknown> {
  readonly name: string;
  readonly value: Value | '' | undefined;
  readonly onFieldChange: (change: QuizFieldValue) => void;
  readonly metricSystem: MetricSystem;
  readonly onChangeMetricSystem: (system: MetricSystem) => void;
  /** All answers, in page order. */
  readonly values: readonly QuizFieldValue[];
  /** Goes on, as the main button does, but without checking the fields. */
  readonly confirmStep: () => void;
}

export interface QuizOption<Value = unknown> {
  readonly title: string;
  readonly description?: string;
  readonly value: Value;
  readonly icon?: IconSource;
  readonly iconColor?: string;
  readonly subIcon?: IconSource;
  readonly subIconColor?: string;
}

/** A question of the app's own. */
export interface QuizCustomStep {
  readonly type: typeof QuizFieldType.custom;
  readonly name: string;
  /** The wished position, from 1. */
  readonly order?: number;
  readonly value: unknown;
  readonly title: string;
  readonly text?: string;
  readonly Image: ComponentType<DrawingProps>;
  readonly imageBgColor: string;
  /** A choice among options, or else a component of its own. */
  readonly items?: readonly QuizOption[];
  // biome-ignore lint/suspicious/noExplicitAny: each takes an answer of its own shape
  readonly Component?: ComponentType<QuizStepProps<any>>;
}

export type QuizStep =
  | (QuizCustomStep & { readonly order?: number })
  | { readonly type: Exclude<QuizFieldType, 'custom'>; readonly order?: number; readonly value?: unknown };

export const getStepName = (step: QuizStep) => ('name' in step && step.name) || step.type;
