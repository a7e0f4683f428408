import { Platform, Text, type TextProps } from 'react-native';

/** The phones make a link of a text that can be pressed; a browser has to be told, and leaves the keyboard to us. */
const webLink = (onPress: () => void) => ({
  role: 'link' as const,
  onKeyDown: ({ key }: { key: string }) => {
    if (key === 'Enter') onPress();
  },
});

/** Plain text. Sizes are the theme's alone: the system's font scale would break the layouts. */
export const P = (props: TextProps) => (
  <Text
    allowFontScaling={false}
    {...(Platform.OS === 'web' && props.onPress && webLink(props.onPress as () => void))}
    {...props}
  />
);

const heading = (level: number) => (props: TextProps) => <P role="heading" aria-level={level} {...props} />;

export const H1 = heading(1);
export const H2 = heading(2);
export const H3 = heading(3);
export const H4 = heading(4);
export const H5 = heading(5);
export const H6 = heading(6);
