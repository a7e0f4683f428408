import { enumOf, SchemaWaterDrinkColors, SchemaWaterDrinkNames, Status } from 'core';
import { COMMON_SORT_FIELDS, createNormalizer, envelopes, text } from './shape';

const defaultUser = {
  id: '',
  statistic: { strikes: { length: 0, latestTimestamp: 0 }, total: 0 },
  settings: { notifications: { enabled: true, apnToken: '', fcmToken: '' } },
  createdAt: 0,
  updatedAt: 0,
  favorites: [] as unknown[],
  favoriteIds: [] as string[],
  status: Status.active as Status,
};
export type WaterUser = typeof defaultUser;

export const prepareUserWaterBFF = createNormalizer(defaultUser);
export const {
  withToken: authUserWaterBFF,
  update: updateUserWaterBFF,
  read: readUserWaterBFF,
  remove: removeUserWaterBFF,
} = envelopes('user', prepareUserWaterBFF);
export const registerUserWaterBFF = authUserWaterBFF;

export const defaultDrinkWaterBFF = {
  id: '',
  color: SchemaWaterDrinkColors.c1 as SchemaWaterDrinkColors,
  name: '',
  userId: '',
  langs: { name: text },
  createdAt: 0,
  public: false,
  updatedAt: 0,
  alias: SchemaWaterDrinkNames.unknown as SchemaWaterDrinkNames,
  volumeRatio: 0,
};
export type WaterDrink = typeof defaultDrinkWaterBFF;

export const prepareDrinkWaterBFF = createNormalizer(defaultDrinkWaterBFF);
export const {
  create: createDrinkWaterBFF,
  update: updateDrinkWaterBFF,
  read: readDrinkWaterBFF,
  list: listDrinkWaterBFF,
  remove: removeDrinkWaterBFF,
} = envelopes('drink', prepareDrinkWaterBFF);

export const WaterDrinkListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
