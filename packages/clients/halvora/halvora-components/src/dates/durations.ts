import { HOUR_S, MINUTE_S } from 'core';

/** Returns the integer part of a number, padded to two digits. */
export const formatDecimalTime = (value: number | string) =>
  String(Number.parseInt(String(value), 10)).padStart(2, '0');

const join = (parts: [value: number, letter: string][], withLetters: boolean) =>
  parts.map(([value, letter]) => formatDecimalTime(value) + (withLetters ? letter : '')).join(':');

/** Formats 3725 seconds as "01:02:05", or as "01h:02m:05s" with letters. */
export function secondsToHMS(seconds: number, withSeconds = true, withLetters = false): string {
  const hours = Math.floor(seconds / HOUR_S);
  const minutes = Math.floor((seconds % HOUR_S) / MINUTE_S);
  const parts: [number, string][] = [
    [hours, 'h'],
    [minutes, 'm'],
  ];
  return join(withSeconds ? [...parts, [seconds % MINUTE_S, 's']] : parts, withLetters);
}

/** Formats 65 seconds as "01:05" and 5 seconds as "05", or as "00:05" with `keepZeroMinutes`. */
export function secondsToMS(seconds: number, withSeconds = true, withLetters = false, keepZeroMinutes = false): string {
  const minutes = Math.floor(seconds / MINUTE_S);
  const parts: [number, string][] = minutes > 0 || keepZeroMinutes || !withSeconds ? [[minutes, 'm']] : [];
  return join(withSeconds ? [...parts, [seconds % MINUTE_S, 's']] : parts, withLetters);
}
