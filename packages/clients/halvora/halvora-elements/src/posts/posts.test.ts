import { DAY_S, HalvoraApp, Level } from 'core';
import { getPromotedApp } from './PostCard';
import { chooseCard } from './SmartPostCard';
import { getAccountAge } from './useOrvaneAge';

const apps = [HalvoraApp.water];

test.each<[Parameters<typeof chooseCard>[0]['slot'], number, number, unknown]>([
  ['welcome', DAY_S, 0, 'welcome'],
  ['welcome', DAY_S + 1, 0.9, undefined],
  ['welcome', 0, 0.9, undefined],
  [Level.hard, 30 * DAY_S, 0.9, undefined],
  [Level.medium, 2 * DAY_S, 0, 'feedback'],
  [Level.medium, 3 * DAY_S, 0.4, undefined],
  [Level.medium, 10 * DAY_S, 0.4, 'feedback'],
  [Level.medium, 0, 0.9, undefined],
  [Level.easy, 0, 0.5, { app: 'water' }],
  [Level.easy, 0, 0.4, undefined],
])('in the %s slot, with an account age of %i s and the random number %d, shows %j', (slot, age, chance, expected) => {
  jest.spyOn(Math, 'random').mockReturnValue(chance);
  expect(chooseCard({ slot, age, apps })).toEqual(expected);
});

test('treats an account as new if the device clock is behind its creation time', () => {
  jest.spyOn(Date, 'now').mockReturnValue(1_000_000);
  expect([undefined, 900, 1012].map(getAccountAge)).toEqual([0, 100, 1]);
});

test.each([
  ['{"type":"waterAppAd"}', 'water', 0],
  ['{"type":"toString"}', undefined, 0],
  ['{"type"', undefined, 1],
  ['null', undefined, 1],
  ['', undefined, 0],
])('the action %s promotes %s, and causes %i warnings', (action, app, warnings) => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  expect(getPromotedApp(action)).toBe(app);
  expect(warn).toHaveBeenCalledTimes(warnings);
  warn.mockRestore();
});
