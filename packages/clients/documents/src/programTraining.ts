import { App, enumOf, Grade, Level, Status, TrainingTrackType, TrainingType } from 'core';
import { COMMON_SORT_FIELDS, createNormalizer, defaultRes, envelopes, text } from './shape';

export const defaultUserProgramTrainingBFF = {
  id: '',
  statistic: { strikes: { length: 0, latestTimestamp: 0 }, calories: 0, exercises: 0 },
  settings: {
    notifications: { enabled: true, apnToken: '', fcmToken: '' },
    training: { days: [] as unknown[], warmUpsCoolDowns: false, grade: Grade.beginner as Grade },
  },
  createdAt: 0,
  updatedAt: 0,
  status: Status.active as Status,
};
export type ProgramTrainingUser = typeof defaultUserProgramTrainingBFF;

export const prepareUserProgramTrainingBFF = createNormalizer(defaultUserProgramTrainingBFF);
export const {
  withToken: authUserProgramTrainingBFF,
  update: updateUserProgramTrainingBFF,
  read: readUserProgramTrainingBFF,
  remove: removeUserProgramTrainingBFF,
} = envelopes('user', prepareUserProgramTrainingBFF);
export const registerUserProgramTrainingBFF = authUserProgramTrainingBFF;

const level = Level.easy as Level;
const totals = { calories: 0, duration: 0, level };
const parts = { ids: [] as string[], previewUrls: [] as string[], length: 0 };
const trainingDetails = { combined: { ...totals, exercises: 0 }, trainings: parts };

export const defaultDayProgramTrainingBFF = {
  id: '',
  userId: '',
  createdAt: 0,
  updatedAt: 0,
  timestamp: 0,
  app: App.programTraining as App,
  programs: [] as unknown[],
  trainingDay: {
    details: trainingDetails,
    trainings: [] as unknown[],
    progress: { calories: 0, duration: 0, exercises: 0 },
  },
};
export type ProgramTrainingDay = typeof defaultDayProgramTrainingBFF;

export const prepareDayProgramTrainingBFF = createNormalizer(defaultDayProgramTrainingBFF);
export const {
  read: readDayProgramTrainingBFF,
  update: updateDayProgramTrainingBFF,
  list: listDayProgramTrainingBFF,
  remove: removeDayProgramTrainingBFF,
} = envelopes('day', prepareDayProgramTrainingBFF);
export const defaultResDayProgramTrainingBFF = defaultRes;

const identity = { id: '', description: '', name: '', userId: '', langs: { name: text, description: text } };
const visibility = { createdAt: 0, public: false, updatedAt: 0 };

export const defaultExerciseProgramTrainingBFF = {
  ...identity,
  ...visibility,
  previewUrl: '',
  alias: '',
  caloriesPerMinute: 0,
  isCoolDown: false,
  isWarmUp: false,
  level,
  timePerRep: 0,
  trackType: TrainingTrackType.reps as TrainingTrackType,
  trainingTypes: [] as TrainingType[],
  doubleSided: false,
  animationSpeed: 1,
};
export type ProgramTrainingExercise = typeof defaultExerciseProgramTrainingBFF;

export const prepareExerciseProgramTrainingBFF = createNormalizer(defaultExerciseProgramTrainingBFF);
export const {
  create: createExerciseProgramTrainingBFF,
  update: updateExerciseProgramTrainingBFF,
  read: readExerciseProgramTrainingBFF,
  list: listExerciseProgramTrainingBFF,
  remove: removeExerciseProgramTrainingBFF,
} = envelopes('exercise', prepareExerciseProgramTrainingBFF);

const origin = { generated: false, trainingType: TrainingType.all as TrainingType, generationRule: '' };

export const defaultTrainingProgramTrainingBFF = {
  ...identity,
  previewUrl: '',
  ...visibility,
  exercises: { details: { combined: totals, exercises: parts }, exercises: [] as unknown[] },
  ...origin,
};
export type ProgramTrainingTraining = typeof defaultTrainingProgramTrainingBFF;

export const prepareTrainingProgramTrainingBFF = createNormalizer(defaultTrainingProgramTrainingBFF);
export const {
  create: createTrainingProgramTrainingBFF,
  update: updateTrainingProgramTrainingBFF,
  read: readTrainingProgramTrainingBFF,
  list: listTrainingProgramTrainingBFF,
  remove: removeTrainingProgramTrainingBFF,
} = envelopes('training', prepareTrainingProgramTrainingBFF);

export const defaultProgramTrainingProgramBFF = {
  ...identity,
  previewUrl: '',
  ...visibility,
  days: { details: trainingDetails, days: [] as unknown[] },
  ...origin,
};
export type ProgramTrainingProgram = typeof defaultProgramTrainingProgramBFF;

export const prepareProgramProgramTrainingBFF = createNormalizer(defaultProgramTrainingProgramBFF);
export const {
  create: createProgramProgramTrainingBFF,
  update: updateProgramProgramTrainingBFF,
  read: readProgramProgramTrainingBFF,
  list: listProgramProgramTrainingBFF,
  remove: removeProgramProgramTrainingBFF,
} = envelopes('program', prepareProgramProgramTrainingBFF);

export const ProgramTrainingDayListReqQueryOrderBy = enumOf('createdAt', 'timestamp', 'updatedAt');
export const ProgramTrainingExerciseListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
export const ProgramTrainingTrainingListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
export const ProgramTrainingProgramListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
