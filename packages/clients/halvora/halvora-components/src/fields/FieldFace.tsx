import type { ReactNode } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { type IconSource, useSetFCIcon } from '../icons/SvgIcon';
import { Typography } from '../text/Typography';
import type { InputSize } from '../theme/theme';
import { type FieldKind, useFieldLook } from './useFieldLook';

interface FieldFaceProps {
  size: InputSize;
  kind: FieldKind;
  disabled?: boolean;
  active?: boolean;
  iconLeft?: IconSource;
  iconColor?: string;
  label?: string;
  value?: string;
  placeholder?: string;
  numberOfLines?: number;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Rendered after the text. */
  children?: ReactNode;
}

/** The visible part of a field that opens a picker or popup: an icon and, by default, one line of text. */
export function FieldFace({
  size,
  kind,
  disabled = false,
  active = false,
  iconLeft,
  iconColor,
  label,
  value,
  placeholder,
  numberOfLines = 1,
  onPress,
  style,
  children,
}: FieldFaceProps) {
  const { box, text, textColor, placeholderColor } = useFieldLook({ size, kind, disabled, active });
  const setIcon = useSetFCIcon();
  const shown = value || placeholder;

  const content = (
    <>
      {setIcon({ Icon: iconLeft, color: iconColor ?? textColor, height: text.height })}
      <Typography
        aria-hidden={!onPress && Platform.OS === 'web'} // the list on top of it has the same text
        size={text.size}
        lineHeight={text.height}
        color={value ? textColor : placeholderColor}
        numberOfLines={numberOfLines}
        style={styles.text}
      >
        {shown}
      </Typography>
      {children}
    </>
  );
  const boxStyle = [box, styles.box, style];
  if (!onPress) return <View style={boxStyle}>{content}</View>;
  return (
    <Clickable
      aria-label={[label, shown].filter(Boolean).join(', ') || undefined}
      disabled={disabled}
      onPress={() => onPress()}
      style={boxStyle}
    >
      {content}
    </Clickable>
  );
}

const styles = StyleSheet.create({ box: { gap: 10, paddingHorizontal: 14 }, text: { flex: 1 } });
