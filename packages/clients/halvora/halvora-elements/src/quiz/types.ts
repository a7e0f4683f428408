import { type EnumOf, enumOf, type Frequency, type Gender, type Goal, type MetricSystem } from 'core';
import type { DrawingProps, IconSource } from 'halvora-components';
import type { ComponentType } from 'react';

/** The kinds of pages. Only new users see the last three, after all questions. */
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

/** The answer of a step. */
export interface QuizFieldValue {
  readonly name: string;
  readonly value: unknown;
}

/** In kilograms. */
export interface GoalWeightValue {
  readonly current?: number;
  readonly goal?: number;
}

/** The answers that are saved in the account, in metric units. */
export interface QuizAnswers {
  gender: Gender;
  generalGoal: Goal;
  /** Unix time in seconds. */
  birth: number;
  weight: number;
  goalWeight: GoalWeightValue;
  height: number;
  activity: Frequency;
}

export interface QuizStepProps<Value = unknown> {
  readonly name: string;
  readonly value: Value | '' | undefined;
  readonly onFieldChange: (change: QuizFieldValue) => void;
  readonly metricSystem: MetricSystem;
  readonly onChangeMetricSystem: (system: MetricSystem) => void;
  /** All answers, in page order. */
  readonly values: readonly QuizFieldValue[];
  /** Goes to the next page without validating the form. The sign-up page calls it, as it has no main button. */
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

/** A question that the app adds to the predefined ones. */
export interface QuizCustomStep {
  readonly type: typeof QuizFieldType.custom;
  readonly name: string;
  /** The position of the question in the quiz, from 1. Without it, the question comes last. */
  readonly order?: number;
  readonly value: unknown;
  readonly title: string;
  readonly text?: string;
  readonly Image: ComponentType<DrawingProps>;
  readonly imageBgColor: string;
  /** Each question needs either `items` to choose from or a `Component`. */
  readonly items?: readonly QuizOption[];
  // biome-ignore lint/suspicious/noExplicitAny: each component has its own type of answer
  readonly Component?: ComponentType<QuizStepProps<any>>;
}

export type QuizStep =
  | (QuizCustomStep & { readonly order?: number })
  | { readonly type: Exclude<QuizFieldType, 'custom'>; readonly order?: number; readonly value?: unknown };

export const getStepName = (step: QuizStep) => ('name' in step && step.name) || step.type;
