import type { ReactNode } from 'react';
import { type FlexAlignType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { IconSource } from '../icons/SvgIcon';
import { Typography } from '../text/Typography';
import { useTheme } from '../theme/AppThemeProvider';
import type { Theme } from '../theme/theme';
import { Clickable } from './Clickable';
import { IconBox } from './IconBox';

const TOUCH_SLOP = 10;

interface LinkButtonProps {
  children?: ReactNode;
  'aria-label'?: string;
  size?: keyof Theme['links']['sizes'];
  role?: keyof Theme['links']['roles'];
  onPress?: () => void;
  disabled?: boolean;
  /** For links that turn something on and off, such as a like: tells screen readers whether it is on. */
  selected?: boolean;
  underline?: boolean;
  align?: FlexAlignType;
  iconLeft?: IconSource;
  iconRight?: IconSource;
  iconSize?: number;
  iconColor?: string;
  color?: string;
  inverted?: boolean;
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
}

/** A button that looks like a text link. Without `onPress`, touches pass through to whatever is behind it. */
export function LinkButton({
  children,
  'aria-label': ariaLabel,
  size = 'default',
  role = 'primary',
  onPress,
  disabled = false,
  selected,
  underline = false,
  align = 'center',
  iconLeft,
  iconRight,
  iconSize,
  iconColor,
  color,
  inverted = false,
  numberOfLines = 1,
  style,
}: LinkButtonProps) {
  const { links } = useTheme();
  const { font } = links.sizes[size];
  const colors = links.roles[role].colors;
  const textColor = disabled ? colors.disabled : (color ?? colors[inverted ? 'inverted' : 'default']);
  const side = iconSize ?? font.size;
  const icon = { color: iconColor ?? textColor, height: side, side };

  const content = (
    <>
      <IconBox Icon={iconLeft} {...icon} />
      {!!children && (
        <Typography
          variant="span"
          size={font.size}
          lineHeight={font.height}
          fontWeight={font.weight}
          color={textColor}
          decoration={underline ? 'underline' : 'none'}
          numberOfLines={numberOfLines}
          style={styles.label}
        >
          {children}
        </Typography>
      )}
      <IconBox Icon={iconRight} {...icon} />
    </>
  );

  const boxStyle = [styles.box, { alignSelf: align }, style];
  if (!onPress) return <View style={[boxStyle, { pointerEvents: 'none' }]}>{content}</View>;
  return (
    <Clickable
      aria-label={ariaLabel}
      disabled={disabled}
      selected={selected}
      activeOpacity={0.9}
      hitSlop={TOUCH_SLOP}
      onPress={() => onPress()}
      style={boxStyle}
    >
      {content}
    </Clickable>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%' },
  label: { flexShrink: 1 },
});
