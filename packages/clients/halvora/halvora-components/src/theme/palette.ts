import type { Meal } from 'core';

export interface Colour {
  readonly color: string;
}

const colour = (color: string): Colour => ({ color });

const scale = (full: string, [red, green, blue]: [number, number, number]) => {
  const step = (alpha: number) => colour(`rgba(${red}, ${green}, ${blue}, ${alpha})`);
  return {
    default: colour(full),
    p_90: step(0.9),
    p_80: step(0.8),
    p_70: step(0.7),
    p_60: step(0.6),
    p_50: step(0.5),
    p_40: step(0.4),
    p_30: step(0.3),
    p_20: step(0.2),
    p_10: step(0.1),
  };
};

const accent = (normal: string, hover: string, active: string, disabled: string) => ({
  default: colour(normal),
  hover: colour(hover),
  active: colour(active),
  disabled: colour(disabled),
});

const accents = ({ a_1, a_5, a_4 }: Record<'a_1' | 'a_4' | 'a_5', string>) => ({
  a_1: accent('#5797F8', '#57B6F8', a_1, '#9EC5FF'),
  a_2: accent('#376AFE', '#1B55FF', '#2E55C7', '#8AA8FF'),
  a_3: accent('#F76294', '#FF4785', '#EB3B76', '#FF8DB3'),
  a_4: accent('#84EB86', '#45F248', a_4, '#9EEE9F'),
  a_5: accent('#FFC500', '#FFA200', a_5, '#FFDC65'),
  a_6: accent('#E74B4B', '#E86364', '#DF6167', '#F58181'),
  a_7: accent('#FFCE6E', '#FFC561', '#FAD372', '#FFDFA0'),
});

interface ActionColours {
  /** Also used for `deep` and `shallow` if they are missing. */
  default: string;
  deep?: string;
  shallow?: string;
  hover: string;
  hoverSoft: string;
  active: string;
  activeSoft: string;
  disabled: string;
  inverted: string;
  visited: string;
}

const action = (of: ActionColours) => ({
  default: colour(of.default),
  deep: colour(of.deep ?? of.default),
  shallow: colour(of.shallow ?? of.default),
  hover: { ...colour(of.hover), p_10: colour(of.hoverSoft) },
  active: { ...colour(of.active), p_20: colour(of.activeSoft) },
  disabled: colour(of.disabled),
  inverted: colour(of.inverted),
  visited: colour(of.visited),
});

const primaryAction = {
  default: '#8A51FF',
  hover: '#7A38FF',
  hoverSoft: 'rgba(122, 56, 255, 0.1)',
  active: '#691FFF',
  activeSoft: 'rgba(105, 31, 255, 0.2)',
  disabled: '#CFB8FF',
  inverted: '#FFFFFF',
  visited: '#8A51FF',
};

const secondaryAction = {
  default: '#E151FF',
  hover: '#E04BFF',
  hoverSoft: 'rgba(224, 75, 255, 0.1)',
  active: '#DB31FF',
  activeSoft: 'rgba(219, 49, 255, 0.2)',
  disabled: '#EF9FFF',
  inverted: '#FFFFFF',
  visited: '#E151FF',
};

const tertiaryAction = {
  default: '#516FFF',
  hover: '#3E5FFF',
  hoverSoft: 'rgba(61, 94, 255, 0.1)',
  active: '#254BFF',
  activeSoft: 'rgba(38, 74, 255, 0.1)',
  disabled: '#8B9FFF',
  inverted: '#FFFFFF',
  visited: '#5E38BA',
};

const INK = '#2C2934';

/** `ink` is a text colour that is readable on `color`. */
const state = (color: string, inverted: string, active: string, ink = INK) => ({
  color,
  inverted: colour(inverted),
  active: colour(active),
  ink: colour(ink),
});

const states = {
  success: state('#2ECC71', '#EDF9F0', '#2DE179'),
  error: state('#D63031', '#FEEFEF', '#EC4041', '#FFFFFF'),
  warning: state('#F39C12', '#FFF4EC', '#FCAB2B'),
  info: state('#3498DB', '#EEF2FA', '#3FA9F0'),
};

const neutrals = <Name extends string>(values: Record<Name, string>) =>
  Object.fromEntries(Object.entries<string>(values).map(([name, value]) => [name, colour(value)])) as Record<
    Name,
    Colour
  >;

const light = {
  base: { b_1: colour('#FAF9FD'), b_2: colour('#FFFFFF') },
  primary: scale('rgba(161, 116, 254, 1)', [161, 116, 254]),
  secondary: scale('rgba(245, 26, 175, 1)', [245, 26, 175]),
  tertiary: scale('#516FFF', [82, 112, 255]),
  neutral: neutrals({
    n_1: '#2C2934',
    n_2: '#6B7188',
    n_3: '#5A6270',
    n_4: '#9EA3B6',
    n_5: '#BEC2C8',
    n_6: '#D2D2DA',
    n_7: '#DADCE5',
    n_8: '#EFEDF2',
    n_9: '#F4F4F5',
    n_10: '#F4F6F9',
    white: '#FFFFFF',
    black: '#000000',
  }),
  accents: accents({ a_1: '#437ED7', a_4: '#3BDD3E', a_5: '#F99E01' }),
  actions: {
    primary: action(primaryAction),
    secondary: action(secondaryAction),
    tertiary: action(tertiaryAction),
    neutral: action({
      default: '#F2F4F9',
      deep: '#FEFEFE',
      shallow: '#D1D6DF',
      hover: '#FBFCFF',
      hoverSoft: 'rgba(251, 252, 255, 0.1)',
      active: '#F1F2F5',
      activeSoft: 'rgba(241, 242, 245, 0.2)',
      disabled: '#F6F6F6',
      inverted: '#5A6270',
      visited: '#E0E6EE',
    }),
  },
  states,
};

const dark: typeof light = {
  base: { b_1: colour('#212129'), b_2: colour('#27282D') },
  primary: scale('#A174FE', [161, 116, 254]),
  secondary: scale('#F51AAF', [245, 26, 175]),
  tertiary: scale('#516FFF', [81, 111, 255]),
  neutral: neutrals({
    n_1: '#F6F6F6',
    n_2: '#6B7188',
    n_3: '#FFFFFF',
    n_4: '#E0E2E8',
    n_5: '#BEC2C8',
    n_6: '#D2D2DA',
    n_7: '#686868',
    n_8: '#666464',
    n_9: '#373839',
    n_10: '#3A3A3D',
    white: '#FFFFFF',
    black: '#000000',
  }),
  accents: accents({ a_1: '#A2B7FF', a_4: '#73C99F', a_5: '#FFB18D' }),
  actions: {
    primary: action({ ...primaryAction, visited: '#5E38BA' }),
    secondary: action(secondaryAction),
    tertiary: action({
      ...tertiaryAction,
      hoverSoft: 'rgba(62, 95, 255, 0.1)',
      activeSoft: 'rgba(37, 75, 255, 0.2)',
    }),
    neutral: action({
      default: '#5C5C5C',
      deep: '#6D7077',
      shallow: '#ADB1B9',
      hover: '#454545',
      hoverSoft: 'rgba(153, 156, 159, 0.1)',
      active: '#242424',
      activeSoft: 'rgba(122, 124, 126, 0.2)',
      disabled: '#3F3E3E',
      inverted: '#FFFFFF',
      visited: '#5E38BA',
    }),
  },
  states,
};

/** The default colours of the component library. Apps add their own under `custom`. */
export const BaseColors = { light, dark };

interface Gradient {
  readonly start: Colour;
  readonly end: Colour;
}

export interface CustomColors {
  readonly gradients: Readonly<Record<'tracker' | 'statCard' | 'imageCardShadow', Gradient>>;
  readonly preferences: Readonly<Record<'preset' | 'adjust', Colour>>;
  readonly meals: Readonly<Record<Meal, { readonly bg: string; readonly icon: string }>>;
}

export type ColorPalette = typeof light & { custom: CustomColors };
