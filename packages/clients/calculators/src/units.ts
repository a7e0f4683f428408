export const U = Object.freeze({ KILOGRAM: 'kg', POUND: 'lb', CM: 'cm', FOOT: 'ft' });
export type Unit = (typeof U)[keyof typeof U];

/** The size of each unit in kilograms or centimetres. */
const SIZES: Readonly<Record<Unit, number>> = { kg: 1, lb: 0.45359237, cm: 1, ft: 30.48 };

export const convert = (from: Unit, to: Unit, value: number) => (value * SIZES[from]) / SIZES[to];
