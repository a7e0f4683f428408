import { Platform, Text, type TextProps } from 'react-native';
import { pressByKey } from '../buttons/pressByKey';

/** The phones make a link of a text that can be pressed; a browser has to be told. */
const WEB_LINK = Platform.OS === 'web' && { role: 'link' as const, ...pressByKey('link') };

/** Plain text. Sizes are the theme's alone: the system's font scale would break the layouts. */
export const P = (props: TextProps) => <Text allowFontScaling={false} {...(props.onPress && WEB_LINK)} {...props} />;

const heading = (level: number) => (props: TextProps) => (
  <P role="heading" aria-level={Math.min(level, 2)} {...props} />
);

export const H1 = heading(1);
export const H2 = heading(2);
export const H3 = heading(3);
export const H4 = heading(4);
export const H5 = heading(5);
export const H6 = heading(6);
