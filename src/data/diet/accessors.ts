import { prepareDietDietTrackerBFF } from 'documents';
import { dietTrackerQueryDietsList } from 'queries';
import { createBitAccessors } from '../common/bitAccessors';
import { type DietBit, listDietBit, readDietBit } from '../common/bitRequests';
import { createElementAccessors } from '../common/elementAccessors';
import { readDiet } from './requests';

export const {
  useRaw: useRawDiet,
  useFork: useForkDiet,
  useForkedList: useDietsList,
  Provider: DietProvider,
  StackWrapper: DietStackWrapper,
  useElement: useDietContext,
} = createElementAccessors({
  kind: 'diet',
  collection: 'diets',
  prepare: prepareDietDietTrackerBFF,
  buildQuery: dietTrackerQueryDietsList,
  readFork: readDiet,
});

export const { useBitList: useDietsBitList, useForkBit: useForkBitDiet } = createBitAccessors<DietBit>({
  kind: 'diet',
  list: listDietBit,
  read: readDietBit,
});
