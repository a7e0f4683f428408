import { renderHook } from '@testing-library/react-native';
import { prepareProductDietTrackerBFF } from 'documents';
import type { TextKey, Translate } from 'halvora-localization';
import { getPortionString, getSelectedPortion, getTotalPortionString, usePortions } from './portions';

const TEXTS: Partial<Record<TextKey, string>> = { G: 'g', CUSTOM: 'Custom' };
const t = ((key: TextKey) => TEXTS[key]) as Translate;

test.each<[name: string, weight: number, count: number | undefined, one: string, total: string]>([
  ['slice', 30, undefined, 'Slice (30g)', '30g ( slice )'],
  ['slice', 30, 3, 'x3 · Slice (30g)', '90g ( x3 · slice )'],
  ['100 g', 100, undefined, '100 g', '100 g'],
  ['100 g', 100, 2, 'x2 · 100 g', '200g ( x2 · 100 g )'],
  ['Bar (45g)', 45, 1 / 3, 'x0.33 · Bar (45g)', '15g ( x0.33 · 45 g )'],
  ['12.55 (g)', 30, undefined, '12.6 (30g)', '30g ( 12.55 (g) )'],
  ['serving', 0, 3, 'x3 · Serving', 'Custom'],
])('describes the portion "%s" of %d g, %s times', (name, weight, count, one, total) => {
  expect(getPortionString({ name, weight }, t, count)).toBe(one);
  expect(getTotalPortionString({ name, weight }, t, count)).toBe(total);
});

test('finds a portion by its weight, rounded up', () => {
  const portions = [{ weight: 100 }, { weight: 150 }, { weight: 151 }];
  expect(getSelectedPortion(portions, 150.2)).toBe(portions[2]);
  expect(getSelectedPortion(portions, 99)).toBeUndefined();
  expect(getSelectedPortion(portions)).toBeUndefined();
});

test('shows the weight that was chosen, even if it is slightly lighter than the portion with that name', () => {
  const element = prepareProductDietTrackerBFF({ portions: [{ alias: 'spoon', name: 'Spoon', weight: 21 }] });
  const choice = { portionWeight: 20.2, portionsNumber: 4 };
  const { result } = renderHook(() => usePortions({ kind: 'product', element }, choice));
  expect(result.current.portionString).toBe('80.8g ( x4 · Spoon )');
});
