import { Platform, Text, type TextProps } from 'react-native';
import { getKeyPressProps } from '../buttons/getKeyPressProps';

/** Phones treat a pressable text as a link by themselves; browsers need the role and the keyboard handler. */
const WEB_LINK = Platform.OS === 'web' && { role: 'link' as const, ...getKeyPressProps('link') };

/** Plain text. It ignores the system's font scale, which would break the layouts. */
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
