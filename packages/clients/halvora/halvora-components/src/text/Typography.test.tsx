import { render, screen } from '@testing-library/react-native';
import { Typography } from 'halvora-components';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

const styleOf = (props: Partial<ComponentProps<typeof Typography>>) => {
  render(<Typography {...props}>Text</Typography>);
  return StyleSheet.flatten(screen.getByText('Text').props.style);
};

it.each([
  [{}, { fontSize: 15, lineHeight: 22, fontFamily: 'Roboto-Regular', fontWeight: '400', textAlign: 'left' }],
  [{ size: 11 }, { fontSize: 11, lineHeight: 17 }],
  [
    { size: 11, lineHeight: 18 },
    { fontSize: 11, lineHeight: 18 },
  ],
  [
    { size: 11, lineHeight: 0 },
    { fontSize: 11, lineHeight: 17 },
  ],
  [{ size: 'large' }, { fontSize: 17, lineHeight: 24 }],
  [
    { variant: 'h4', size: 'small' },
    { fontSize: 22, lineHeight: 28 },
  ],
  [
    { variant: 'h4', size: 15 },
    { fontSize: 15, lineHeight: 23 },
  ],
  [{ fontWeight: 'heavy' }, { fontFamily: 'Roboto-Black', fontWeight: '900' }],
  [{ fontWeight: 'unknown' as never }, { fontFamily: 'Roboto-Regular', fontWeight: '400' }],
  [
    { decoration: 'underline', color: '#123456' },
    { textDecorationLine: 'underline', textDecorationColor: '#123456' },
  ],
] as const)('renders %j as %j', (props, style) => {
  expect(styleOf(props)).toMatchObject(style);
});

it("is a heading for screen readers, and ignores the system's font scale", () => {
  render(<Typography variant="h2">Title</Typography>);
  expect(screen.getByRole('heading', { name: 'Title' }).props.allowFontScaling).toBe(false);
});

it('renders escaped line breaks only with withNewLines', () => {
  const text = 'one\\ntwo';
  render(<Typography withNewLines>{text}</Typography>);
  screen.getByText('one\ntwo');
  screen.rerender(<Typography>{text}</Typography>);
  screen.getByText(text);
});
