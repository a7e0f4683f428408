import { type EnumOf, enumOf } from '../enumOf';

// For the fasting app, another app of the family

export const SchemaFastingFastItemType = enumOf('hourly', 'plan', 'custom');
export type SchemaFastingFastItemType = EnumOf<typeof SchemaFastingFastItemType>;

/** "looseWeight" is a typo, but stored documents contain it. */
export const SchemaFastingUserInformationGoal = enumOf('looseWeight', 'getHealthier', 'stayInShape', 'mindfulEating');
export type SchemaFastingUserInformationGoal = EnumOf<typeof SchemaFastingUserInformationGoal>;

export const SchemaFastingUserInformationMedicalConditions = enumOf(
  'none',
  'anorexia',
  'kidney',
  'bulimia',
  'diabetesOne',
  'diabetesTwo',
  'highBloodPressure',
  'highCholesterol',
  'mentalHealth',
);
export type SchemaFastingUserInformationMedicalConditions = EnumOf<
  typeof SchemaFastingUserInformationMedicalConditions
>;

// Documents contain the hex values of colours, not their keys.
export const SchemaFastingFastColors = Object.freeze({
  c1: '#8A51FF',
  c2: '#6FD6B7',
  c3: '#FFC960',
  c4: '#FF717F',
});
export type SchemaFastingFastColors = EnumOf<typeof SchemaFastingFastColors>;

// For the habits app, another app of the family

export const SchemaHabitsHabitColors = Object.freeze({
  c1: '#6FD6B7',
  c2: '#A2B7FF',
  c3: '#FF9BC3',
  c4: '#FFC960',
  c5: '#9ED6FF',
  c6: '#B5A9FF',
  c7: '#BFCCDE',
  c8: '#FF717F',
  c9: '#D8B092',
  c10: '#EEBD79',
  c11: '#E171E0',
  c12: '#D2DAA2',
});
export type SchemaHabitsHabitColors = EnumOf<typeof SchemaHabitsHabitColors>;

export const SchemaHabitsHabitType = enumOf('daily', 'checklist');
export type SchemaHabitsHabitType = EnumOf<typeof SchemaHabitsHabitType>;

export const SchemaHabitsHabitKind = enumOf('build', 'dispose');
export type SchemaHabitsHabitKind = EnumOf<typeof SchemaHabitsHabitKind>;

export const SchemaHabitsHabitTag = enumOf(
  'healthFitness',
  'increaseProductivity',
  'stayHealthy',
  'nurtureRelationships',
  'watchDiet',
  'learnSomething',
  'livePassion',
  'healthyHabits',
  'nutritionGoals',
  'addictions',
  'badHabits',
);
export type SchemaHabitsHabitTag = EnumOf<typeof SchemaHabitsHabitTag>;

export const SchemaHabitsItemRepeatType = enumOf('interval', 'week', 'calendar');
export type SchemaHabitsItemRepeatType = EnumOf<typeof SchemaHabitsItemRepeatType>;

// For the water app, another app of the family

export const SchemaWaterDrinkColors = Object.freeze({
  c1: '#D7ECFF',
  c2: '#FFF3E5',
  c3: '#E9DEDB',
  c4: '#D7F8FF',
  c5: '#CFC4D8',
  c6: '#E0EBFF',
  c7: '#EBE9FF',
  c8: '#FFEFD6',
  c9: '#E1F9DB',
  c10: '#F1FCC1',
  c11: '#FFE5E5',
  c12: '#D3C7C5',
  c13: '#F4CAED',
});
export type SchemaWaterDrinkColors = EnumOf<typeof SchemaWaterDrinkColors>;

export const SchemaWaterDrinkNames = enumOf(
  'water',
  'coffee',
  'beer',
  'milk',
  'soda',
  'wine',
  'tea',
  'coconutWater',
  'milkTea',
  'fruitJuice',
  'orangeJuice',
  'pineappleJuice',
  'cacao',
  'yogurt',
  'champagne',
  'energyDrink',
  'grapefruitJuice',
  'lemonJuice',
  'skimMilk',
  'unknown',
);
export type SchemaWaterDrinkNames = EnumOf<typeof SchemaWaterDrinkNames>;

// For the workout app, another app of the family

/** The part of the body that a workout trains. */
export const TrainingType = enumOf('all', 'abs');
export type TrainingType = EnumOf<typeof TrainingType>;

export const TrainingTrackType = enumOf('reps', 'time');
export type TrainingTrackType = EnumOf<typeof TrainingTrackType>;

// Messages to and from the web view that shows exercises in 3D

export const ProgramTrainingWebInboundMessageType = enumOf(
  'setModel',
  'setTrainingType',
  'setExercise',
  'setAnimationSpeed',
  'setCameraDistance',
  'setCameraView',
  'setEnvironment',
  'setOS',
  'start',
  'pause',
);
export type ProgramTrainingWebInboundMessageType = EnumOf<typeof ProgramTrainingWebInboundMessageType>;

export const ProgramTrainingWebOutboundMessageType = enumOf('onReady', 'onCallback');
export type ProgramTrainingWebOutboundMessageType = EnumOf<typeof ProgramTrainingWebOutboundMessageType>;

export const ProgramTrainingWebCameraView = enumOf('viewOne', 'viewTwo', 'viewThree');
export type ProgramTrainingWebCameraView = EnumOf<typeof ProgramTrainingWebCameraView>;

export const ProgramTrainingWebModel = enumOf('coreCouture');
export type ProgramTrainingWebModel = EnumOf<typeof ProgramTrainingWebModel>;

export const ProgramTrainingWebEnvironment = enumOf('darkRoom');
export type ProgramTrainingWebEnvironment = EnumOf<typeof ProgramTrainingWebEnvironment>;

// Posts, notifications and emails

/** The call to action of a post that advertises an app of the family. */
export const PostActionType = enumOf(
  'programTrainingAppAd',
  'fastingAppAd',
  'waterAppAd',
  'habitsAppAd',
  'dietTrackerAppAd',
);
export type PostActionType = EnumOf<typeof PostActionType>;

export const ServiceNotification = enumOf('welcome', 'post');
export type ServiceNotification = EnumOf<typeof ServiceNotification>;

export const ServiceEmail = enumOf('welcome');
export type ServiceEmail = EnumOf<typeof ServiceEmail>;

// Accounts

export const GlobalUserSystemRole = enumOf('user');
export type GlobalUserSystemRole = EnumOf<typeof GlobalUserSystemRole>;
