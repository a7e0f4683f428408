import { HOUR_S, MINUTE_S } from 'core';

/** The whole part of a number, with two digits at least. */
export const formatDecimalTime = (value: number | string) =>
  String(Number.parseInt(String(value), 10)).padStart(2, '0');

const join = (parts: [value: number, letter: string][], withLetters: boolean) =>
  parts.map(([value, letter]) => formatDecimalTime(value) + (withLetters ? letter : '')).join(':');

/** 3725 seconds are "01:02:05", or "01h:02m:05s" with letters. */
export function secondsToHMS(seconds: number, withSeconds = true, withLetters = false): string {
  const hours = Math.floor(seconds / HOUR_S);
  const minutes = Math.floor((seconds % HOUR_S) / MINUTE_S);
  const parts: [number, string][] = [
    [hours, 'h'],
    [minutes, 'm'],
  ];
  return join(withSeconds ? [...parts, [seconds % MINUTE_S, 's']] : parts, withLetters);
}

/** 65 seconds are "01:05", 5 seconds "05", or "00:05" with the zero minutes kept. */
export function secondsToMS(seconds: number, withSeconds = true, withLetters = false, keepZeroMinutes = false): string {
  const minutes = Math.floor(seconds / MINUTE_S);
  const parts: [number, string][] = minutes > 0 || keepZeroMinutes || !withSeconds ? [[minutes, 'm']] : [];
  return join(withSeconds ? [...parts, [seconds % MINUTE_S, 's']] : parts, withLetters);
}
