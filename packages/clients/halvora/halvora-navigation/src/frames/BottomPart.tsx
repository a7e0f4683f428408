import {
  Button,
  type ButtonProps,
  Input,
  type InputProps,
  MAX_CONTAINER_WIDTH,
  SIDE_PADDING,
  useKeyboardVisible,
} from 'halvora-components';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** A button, a text field or both, fixed at the bottom of a screen. */
export interface BottomPartProps {
  text?: string;
  buttonProps?: ButtonProps;
  inputName?: string;
  /** Adds a text field. If there is also a button, it is next to the field. */
  inputProps?: InputProps;
  contentStyle?: StyleProp<ViewStyle>;
  /** Keeps the button and the field visible while the keyboard is open. By default, they are hidden then. */
  showWithKeyboard?: boolean;
  /** While the keyboard is open, a tap on the screen's content only closes the keyboard. */
  keyboardDismissOverlay?: boolean;
}

export function BottomPart({
  text,
  buttonProps,
  inputName,
  inputProps,
  contentStyle,
  showWithKeyboard = false,
  room,
}: BottomPartProps & { room: number }) {
  if (useKeyboardVisible() && !showWithKeyboard) return null;
  return (
    <View style={[styles.part, inputProps && styles.row, { paddingBottom: room }, contentStyle]}>
      {inputProps && (
        <View style={styles.field}>
          <Input name={inputName} {...inputProps} />
        </View>
      )}
      {(text || buttonProps) && (
        <View>
          <Button full={!inputProps} size={inputProps ? 'default' : 'large'} {...buttonProps}>
            {text}
          </Button>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  part: {
    width: '100%',
    maxWidth: MAX_CONTAINER_WIDTH,
    alignSelf: 'center',
    paddingTop: SIDE_PADDING,
    paddingHorizontal: SIDE_PADDING,
  },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 12, paddingTop: 8 },
  field: { flex: 1 },
});
