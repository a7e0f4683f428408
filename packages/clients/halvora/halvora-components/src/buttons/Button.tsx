import { LinearGradient } from 'expo-linear-gradient';
import { memo, type ReactNode, type Ref } from 'react';
import {
  ActivityIndicator,
  type FlexAlignType,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import type { IconSource } from '../icons/SvgIcon';
import { Shadow, ShadowElevation, type ShadowType } from '../styles/Shadow';
import { Typography } from '../text/Typography';
import { useTheme } from '../theme/AppThemeProvider';
import { type ButtonLook, buttonColors, buttonShape } from './buttonLook';
import { Clickable } from './Clickable';
import { IconBox } from './IconBox';

const TOUCH_TARGET = 44;
const ICON_GAP = 8;

export interface ButtonProps extends Partial<ButtonLook> {
  /** The label. A button without one needs an `aria-label`. */
  children?: ReactNode;
  'aria-label'?: string;
  /** For buttons that are one of several choices: tells screen readers whether this one is selected. */
  selected?: boolean;
  /** Shows a spinner in place of the content and ignores presses. The size stays the same. */
  loading?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  align?: FlexAlignType;
  /** Fills the width of the parent. */
  full?: boolean;
  iconLeft?: IconSource;
  iconRight?: IconSource;
  /** The icon height. "min" is the font size. "max" is the same beside a label, and the line height without one. */
  iconSize?: 'max' | 'min' | number;
  iconColor?: string;
  shadowType?: ShadowType;
  shadowElevation?: ShadowElevation;
  gradientStartColor?: string;
  gradientStopColor?: string;
  gradientVertical?: boolean;
  /** Disables the visual feedback to a press. */
  noBubble?: boolean;
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  passedRef?: Ref<View>;
}

const PRESS_OPACITY = Platform.OS === 'android' ? 0.999 : 0.8;
const ACROSS = { start: { x: 0, y: 0.5 }, end: { x: 1, y: 0.5 } };
const DOWN = { start: { x: 0.5, y: 0 }, end: { x: 0.5, y: 1 } };

/** The app's standard button. Without `onPress` and `onLongPress`, touches pass through to whatever is behind it. */
export const Button = memo(function Button({
  children,
  'aria-label': ariaLabel,
  selected,
  loading = false,
  onPress,
  onLongPress,
  align = 'center',
  full = false,
  iconLeft,
  iconRight,
  iconSize = 'max',
  iconColor,
  shadowType,
  shadowElevation,
  gradientStartColor,
  gradientStopColor,
  gradientVertical = false,
  noBubble = false,
  activeOpacity = PRESS_OPACITY,
  style,
  textStyle,
  passedRef,
  ...partialLook
}: ButtonProps) {
  const theme = useTheme();
  const look = { ...PLAIN, ...partialLook };
  const hasLabel = !!children;
  const hasGradient = !!gradientStartColor && !!gradientStopColor;
  const colors = buttonColors(theme, look);
  const { font, height, ...box } = buttonShape(theme, look, hasLabel, hasGradient);

  const flat = look.type === 'border_less' || look.ghost || (look.role === 'neutral' && !shadowElevation);
  const width = full ? styles.full : styles.natural;
  const iconHeight = typeof iconSize === 'number' ? iconSize : font[iconSize === 'min' || hasLabel ? 'size' : 'height'];
  const icon = { color: iconColor ?? colors.label, height: iconHeight, side: Math.max(font.height, iconHeight) };

  const content = (
    <>
      {hasGradient && (
        <LinearGradient
          colors={[gradientStartColor, gradientStopColor]}
          {...(gradientVertical ? DOWN : ACROSS)}
          style={[StyleSheet.absoluteFill, { borderRadius: box.borderRadius }]}
        />
      )}
      <View style={[styles.content, loading && styles.hidden]}>
        <IconBox Icon={iconLeft} {...icon} />
        {hasLabel && (
          <Typography
            variant="span"
            size={font.size}
            lineHeight={font.height}
            fontWeight={font.weight}
            color={colors.label}
            numberOfLines={1}
            style={[styles.label, textStyle]}
          >
            {children}
          </Typography>
        )}
        <IconBox Icon={iconRight} {...icon} />
      </View>
      {loading && <ActivityIndicator size="small" color={colors.label} style={StyleSheet.absoluteFill} />}
    </>
  );

  const touchable = onPress || onLongPress;
  const boxStyle = [
    styles.box,
    width,
    box,
    full && hasLabel && styles.roomy,
    { backgroundColor: colors.fill, borderColor: colors.border },
    style,
  ];
  return (
    <Shadow
      type={shadowType}
      elevation={flat ? ShadowElevation.NO_ELEVATION : shadowElevation}
      pointerEvents={touchable ? 'auto' : 'none'}
      style={[width, { alignSelf: align, borderRadius: box.borderRadius }]}
    >
      {touchable ? (
        <Clickable
          ref={passedRef}
          aria-label={ariaLabel}
          aria-busy={loading}
          selected={selected}
          disabled={look.disabled || loading}
          activeOpacity={noBubble ? 1 : activeOpacity}
          hitSlop={Math.max(0, (TOUCH_TARGET - height) / 2)}
          onPress={onPress && (() => onPress())}
          onLongPress={onLongPress && (() => onLongPress())}
          style={boxStyle}
        >
          {content}
        </Clickable>
      ) : (
        <View style={boxStyle}>{content}</View>
      )}
    </Shadow>
  );
});

const PLAIN: ButtonLook = {
  size: 'default',
  role: 'primary',
  type: 'filled',
  ghost: false,
  inverted: false,
  disabled: false,
  chip: false,
  radius: 0,
};

const styles = StyleSheet.create({
  full: { width: '100%' },
  natural: { maxWidth: '100%' },
  roomy: { paddingHorizontal: 12 }, // less than usual, because a full-width button can't grow with its label
  box: { justifyContent: 'center', borderStyle: 'solid' },
  content: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: ICON_GAP },
  hidden: { opacity: 0 },
  label: { flexShrink: 1 },
});
