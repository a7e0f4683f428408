import { type FontWeight, fontWeightFromName } from '../text/fonts';

const bySize = (desktop: number, tablet: number, mobile: number) => ({ desktop, tablet, mobile });

const font = (size: number, height: number, weight: FontWeight = 'medium') => ({ size, weight, height });

const paragraph = {
  sizes: { default: 15, small: 13, extra_small: 11, large: bySize(18, 18, 17) },
  heights: { default: 22, small: 18, extra_small: 16, large: bySize(26, 26, 24) },
};

const semantics = {
  h1: { sizes: bySize(48, 44, 40), heights: bySize(56, 52, 48) },
  h2: { sizes: bySize(38, 36, 32), heights: bySize(46, 44, 40) },
  h3: { sizes: bySize(30, 28, 26), heights: bySize(38, 36, 34) },
  h4: { sizes: bySize(24, 24, 22), heights: bySize(32, 32, 28) },
  h5: { sizes: bySize(20, 20, 18), heights: bySize(28, 28, 24) },
  h6: { sizes: bySize(17, 17, 16), heights: bySize(24, 24, 22) },
  p: paragraph,
  span: paragraph,
};

const buttonSize = (
  text: ReturnType<typeof font>,
  [vertical, horizontal, radius]: [number, number, number],
  [chipVertical, chipHorizontal, chipRadius]: [number, number, number],
) => ({
  font: text,
  padding: { vertical, horizontal },
  radius,
  chip: { padding: { vertical: chipVertical, horizontal: chipHorizontal }, radius: chipRadius },
});

const inputSize = (height: number, radius: number, text: [number, number], labels: 'regular' | 'big') => ({
  height,
  radius,
  text: { size: text[0], weight: fontWeightFromName('regular'), height: text[1] },
  label: labels === 'big' ? font(15, 20) : font(14, 20),
  description: labels === 'big' ? font(13, 18, 'regular') : font(12, 16, 'regular'),
});

const checkboxSize = (side: number, radius: number, iconHeight: number) => ({
  width: side,
  height: side,
  radius,
  icon: { height: iconHeight },
});

const sizes = {
  buttons: {
    small: buttonSize(font(13, 18), [9, 14, 12], [8, 14, 17]),
    default: buttonSize(font(15, 20), [12, 20, 14], [9, 16, 19]),
    medium: buttonSize(font(15, 20), [14, 24, 16], [10, 18, 20]),
    semi_large: buttonSize(font(16, 22, 'bold'), [14, 28, 16], [11, 20, 22]),
    large: buttonSize(font(17, 24, 'bold'), [16, 32, 18], [12, 22, 24]),
  },
  inputs: {
    small: inputSize(44, 12, [15, 20], 'regular'),
    default: inputSize(48, 14, [15, 20], 'regular'),
    medium: inputSize(52, 14, [16, 22], 'big'),
    large: inputSize(56, 16, [17, 24], 'big'),
  },
  checkboxes: {
    small: checkboxSize(18, 6, 10),
    default: checkboxSize(22, 7, 12),
    medium: checkboxSize(26, 8, 14),
    large: checkboxSize(32, 10, 18),
  },
  links: { small: { font: font(13, 18) }, default: { font: font(15, 20) }, large: { font: font(17, 24) } },
  linearProgress: { default: { height: 8, radius: 4 }, small: { height: 5, radius: 3 } },
  spacing: { s_1: 4, s_2: 8, s_3: 12, s_4: 16, s_5: 20, s_6: 24, s_7: 32, s_8: 40 },
};

/**
 * `normal` is the background colour of buttons. It would be too pale for the labels of buttons without a background, so
 * these have the colour `text`.
 */
const button = (normal: string, disabled: string, inverted: string, text: string, textDisabled: string) => ({
  colors: { default: normal, disabled, inverted, text, textDisabled },
});

const role = (normal: string, disabled: string, inverted = '#FFFFFF') => ({
  colors: { default: normal, disabled, inverted },
});

const text = (color: string) => ({ colors: { default: color } });

const lightRoles = {
  fonts: {
    primary: text('#2C2934'),
    secondary: text('#454257'),
    tertiary: text('#646A82'),
    inverted: text('#FFFFFF'),
    base: text('#2C2934'),
    success: text('#197A42'),
    warning: text('#9C5600'),
  },
  buttons: {
    primary: button('#874DFF', '#CFB8FF', '#FFFFFF', '#7A38FF', '#B9A3E8'),
    secondary: button('#7A38FF', '#CFB8FF', '#FFFFFF', '#7A38FF', '#B9A3E8'),
    tertiary: button('#4A63E8', '#B4C0FF', '#FFFFFF', '#405ADF', '#A9B6F5'),
    neutral: button('#EEEBF7', '#F4F3F8', '#454257', '#454257', '#A5A8B8'),
  },
  inputs: {
    background: { default: '#F6F4FB', disabled: '#EFEDF2' },
    border: { default: '#E6E2F0', active: '#8A51FF' },
    font: { default: '#2C2934', disabled: '#767B8F', error: '#C62828' },
  },
  checkboxes: { primary: role('#8A51FF', '#CFB8FF'), neutral: role('#8C90A3', '#D2D2DA') },
  radios: { default: '#8C90A3', active: '#8A51FF', disabled: '#D2D2DA' },
  links: {
    primary: role('#7A38FF', '#B9A3E8'),
    tertiary: role('#405ADF', '#A9B6F5'),
    neutral: role('#454257', '#A5A8B8'),
  },
  tags: { neutral: { colors: { default: '#5F657C', inverted: '#EEEBF7' } } },
  linearProgress: { primary: text('#8A51FF') },
  table: { border: { default: '#E6E2F0' }, header: { default: '#2C2934' } },
  slider: { content: { active: '#8A51FF', default: '#DCD5EE' }, text: { default: '#454257' } },
  skeleton: '#EDEAF4',
};

const darkRoles: typeof lightRoles = {
  fonts: {
    primary: text('#F6F6F6'),
    secondary: text('#DEDDE8'),
    tertiary: text('#A9ADBD'),
    inverted: text('#FFFFFF'),
    base: text('#F6F6F6'),
    success: text('#2ECC71'),
    warning: text('#FFC561'),
  },
  buttons: {
    primary: button('#874DFF', '#4F4370', '#FFFFFF', '#B794FF', '#6B5C8C'),
    secondary: button('#7A38FF', '#4F4370', '#FFFFFF', '#B794FF', '#6B5C8C'),
    tertiary: button('#5567EF', '#3F4770', '#FFFFFF', '#9DB0FF', '#5C668C'),
    neutral: button('#3A3A44', '#303038', '#F0EFF5', '#DEDDE8', '#6F717D'),
  },
  inputs: {
    background: { default: '#303038', disabled: '#2B2B32' },
    border: { default: '#43434E', active: '#A174FE' },
    font: { default: '#F6F6F6', disabled: '#8C8F9C', error: '#FF8F8F' },
  },
  checkboxes: { primary: role('#8A51FF', '#4F4370'), neutral: role('#8C8F9C', '#4A4A54') },
  radios: { default: '#8C8F9C', active: '#A174FE', disabled: '#4A4A54' },
  links: {
    primary: role('#B794FF', '#6B5C8C'),
    tertiary: role('#9DB0FF', '#5C668C'),
    neutral: role('#DEDDE8', '#6F717D'),
  },
  tags: { neutral: { colors: { default: '#B4B8C7', inverted: '#3A3A44' } } },
  linearProgress: { primary: text('#A174FE') },
  table: { border: { default: '#43434E' }, header: { default: '#F6F6F6' } },
  slider: { content: { active: '#A174FE', default: '#4A4656' }, text: { default: '#DEDDE8' } },
  skeleton: '#34343D',
};

const compose = (roles: typeof lightRoles) => ({
  fonts: { semantics, roles: roles.fonts },
  buttons: { sizes: sizes.buttons, roles: roles.buttons },
  inputs: { sizes: sizes.inputs, colors: roles.inputs },
  checkboxes: { sizes: sizes.checkboxes, states: roles.checkboxes },
  radios: { states: { colors: roles.radios } },
  links: { sizes: sizes.links, roles: roles.links },
  tags: { roles: roles.tags },
  linearProgress: { sizes: sizes.linearProgress, roles: roles.linearProgress },
  table: { colors: roles.table, header: font(13, 18) },
  slider: { colors: roles.slider, text: font(15, 20) },
  skeleton: { colors: { default: roles.skeleton } },
  sizes: { spacing: sizes.spacing },
  parts: { navbar: { bottom: { sizes: { height: 50 } } } },
});

/** The default theme of the component library. The light and dark schemes differ only in their colours. */
export const BaseTheme = { light: compose(lightRoles), dark: compose(darkRoles) };

export type Theme = typeof BaseTheme.light & { custom: { footer: { sizes: { text: number } } } };

export type TextRole = keyof Theme['fonts']['roles'];
export type ButtonSize = keyof Theme['buttons']['sizes'];
export type ButtonRole = keyof Theme['buttons']['roles'];
export type InputSize = keyof Theme['inputs']['sizes'];
