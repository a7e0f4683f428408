import type { ComponentProps } from 'react';
import { Platform, type StyleProp, type ViewStyle } from 'react-native';
import { Shadow, ShadowElevation } from '../styles/Shadow';
import { Clickable } from './Clickable';

interface ClickableShadowProps extends ComponentProps<typeof Clickable> {
  /** The style of the box that casts the shadow. `wrapperStyle` is the style of the touchable area around it. */
  style?: StyleProp<ViewStyle>;
  wrapperStyle?: StyleProp<ViewStyle>;
  radius?: number;
  /** Uses the lightest shadow, whatever the `elevation`. */
  noShadow?: boolean;
  elevation?: ShadowElevation;
}

export const ClickableShadow = ({
  children,
  style,
  wrapperStyle,
  radius,
  noShadow = false,
  elevation,
  ...touchableProps
}: ClickableShadowProps) => (
  <Clickable
    activeOpacity={Platform.OS === 'android' ? 1 : 0.8}
    {...touchableProps}
    style={[wrapperStyle, { borderRadius: radius }]}
  >
    <Shadow elevation={noShadow ? ShadowElevation.ELEVATION_0 : elevation} style={[style, { borderRadius: radius }]}>
      {children}
    </Shadow>
  </Clickable>
);
