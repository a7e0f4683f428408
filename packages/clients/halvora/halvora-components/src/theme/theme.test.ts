import { BaseColors, BaseTheme } from 'halvora-components';

const luminance = (color: string) => {
  const [red, green, blue] = [1, 3, 5]
    .map((start) => Number.parseInt(color.slice(start, start + 2), 16) / 255)
    .map((value) => (value <= 0.03928 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red! + 0.7152 * green! + 0.0722 * blue!;
};

const contrast = (one: string, other: string) => {
  const [dark, light] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (light! + 0.05) / (dark! + 0.05);
};

describe.each(['light', 'dark'] as const)('the %s scheme', (scheme) => {
  const { fonts, links, buttons, inputs } = BaseTheme[scheme];
  const { base } = BaseColors[scheme];
  const surfaces = [base.b_1.color, base.b_2.color, inputs.colors.background.default];
  const { inverted, ...textRoles } = fonts.roles;

  const texts = [
    ...Object.entries(textRoles).map(([role, { colors }]) => [`text ${role}`, colors.default]),
    ...Object.entries(links.roles).map(([role, { colors }]) => [`link ${role}`, colors.default]),
    ...Object.entries(buttons.roles).map(([role, { colors }]) => [`button ${role}`, colors.text]),
    ['field', inputs.colors.font.default],
    ['field error', inputs.colors.font.error],
  ] as [string, string][];

  it.each(texts)('keeps %s readable on pages, cards and fields', (_, color) => {
    for (const surface of surfaces) expect(contrast(color, surface)).toBeGreaterThanOrEqual(4.5);
  });

  it.each(Object.entries(BaseColors[scheme].states))('keeps text on %s readable', (_, { color, ink }) => {
    expect(contrast(ink.color, color)).toBeGreaterThanOrEqual(4.5);
  });

  it.each(Object.entries(buttons.roles))('keeps the label on a filled %s button readable', (_, { colors }) => {
    expect(contrast(colors.inverted, colors.default)).toBeGreaterThanOrEqual(4.5);
  });
});
