import { Button, type ButtonProps, CONTENT_PADDING, SIDE_PADDING, useKeyboardVisible } from 'halvora-components';
import { type StyleProp, View, type ViewStyle } from 'react-native';

/** A button at the bottom of a screen, always in sight. */
export interface BottomPartProps {
  text: string;
  buttonProps?: ButtonProps;
  contentStyle?: StyleProp<ViewStyle>;
}

/** Makes room for the keyboard while it is up. */
export function BottomPart({ text, buttonProps, contentStyle, room }: BottomPartProps & { room: number }) {
  if (useKeyboardVisible()) return null;
  return (
    <View style={[{ paddingTop: SIDE_PADDING, paddingHorizontal: CONTENT_PADDING, paddingBottom: room }, contentStyle]}>
      <Button full size="large" {...buttonProps}>
        {text}
      </Button>
    </View>
  );
}
