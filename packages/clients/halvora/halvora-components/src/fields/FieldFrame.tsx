import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAnnouncement } from '../device/useAnnouncement';
import { Typography } from '../text/Typography';
import { useTheme } from '../theme/AppThemeProvider';
import type { InputSize } from '../theme/theme';

interface FieldLabelProps {
  label?: string;
  required?: boolean;
  size: InputSize;
}

export function FieldLabel({ label, required = false, size }: FieldLabelProps) {
  const { colors, sizes } = useTheme().inputs;
  if (!label) return null;
  const text = sizes[size].label;
  return (
    <View style={styles.labelRow}>
      <Typography
        size={text.size}
        lineHeight={text.height}
        fontWeight={text.weight}
        color={colors.font.default}
        numberOfLines={1}
        style={styles.label}
      >
        {label}
      </Typography>
      {required && (
        <Typography size="small" fontWeight="heavy" color={colors.font.error} aria-hidden>
          *
        </Typography>
      )}
    </View>
  );
}

interface FieldHelpProps {
  /** The validation error. It replaces the description. */
  message?: string;
  description?: string;
  size: InputSize;
}

export function FieldHelp({ message, description, size }: FieldHelpProps) {
  const { colors, sizes } = useTheme().inputs;
  useAnnouncement(message);
  const shown = message || description;
  if (!shown) return null;
  const text = sizes[size].description;
  return (
    <Typography
      aria-live="polite"
      size={text.size}
      lineHeight={text.height}
      fontWeight={text.weight}
      color={colors.font[message ? 'error' : 'default']}
    >
      {shown}
    </Typography>
  );
}

interface FieldFrameProps extends FieldLabelProps, FieldHelpProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Adds a label above a field, and its description or validation error below. */
export const FieldFrame = ({ label, required, size, message, description, style, children }: FieldFrameProps) => (
  <View style={[styles.frame, style]}>
    <FieldLabel label={label} required={required} size={size} />
    {children}
    <FieldHelp message={message} description={description} size={size} />
  </View>
);

const styles = StyleSheet.create({
  frame: { width: '100%', gap: 8 },
  labelRow: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { flexShrink: 1 },
});
