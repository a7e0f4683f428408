import { type ComponentType, memo, type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { type DrawingProps, SvgIcon } from '../icons/SvgIcon';
import { SvgNames } from '../icons/table';
import { useArrows } from '../icons/useArrows';
import { type StyleFactoryInput, useStyles } from '../styles/useStyles';
import type { FontWeight } from '../text/fonts';
import { type TextVariant, Typography } from '../text/Typography';
import { useColors } from '../theme/AppThemeProvider';
import { Collapsible } from './Collapsible';
import { Divider } from './Divider';

const CARET_SIZE = 15;

export interface AccordionElement {
  /** Also the React key, so it must be unique within the accordion. */
  title: string;
  /** An icon component, which is rendered at `iconWidth` by `iconHeight`. To pass JSX, use `svgIcon`. */
  icon?: ComponentType<DrawingProps>;
  svgIcon?: ReactNode;
  iconWidth?: number;
  iconHeight?: number;
  desc?: string;
  descFontSize?: number;
  descFontColor?: string;
  /** Rendered after the texts, inside the pressable part of the row. */
  additional?: ReactNode;
  /** A switch or button after the pressable part of the row. Inside that part, screen readers couldn't reach it. */
  control?: ReactNode;
  onPress?: () => void;
  /** Makes a press on the row show or hide `content`. */
  expand?: boolean;
  content?: ReactNode;
  /** Shows the caret even if the row can't be expanded. */
  withCaret?: boolean;
  /** Keeps `content` always visible, or always hidden. */
  fixedExpand?: boolean;
  style?: StyleProp<ViewStyle>;
}

interface AccordionItemProps extends AccordionElement {
  isLast?: boolean;
  disabled?: boolean;
  color?: string;
  fontWeight?: FontWeight;
  variant?: TextVariant;
  textStyle?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<ViewStyle>;
}

export const AccordionItem = memo(function AccordionItem({
  title,
  icon: Icon,
  svgIcon,
  iconWidth = 32,
  iconHeight = 32,
  desc,
  descFontSize = 11,
  descFontColor,
  additional,
  control,
  onPress,
  expand = false,
  content,
  withCaret = false,
  fixedExpand,
  style,
  isLast = false,
  disabled = false,
  color,
  fontWeight = 'regular',
  variant = 'p',
  textStyle,
  iconStyle,
}: AccordionItemProps) {
  const colors = useColors();
  const styles = useStyles(createStyles);
  const [open, setOpen] = useState(fixedExpand ?? false);
  const isFixed = fixedExpand !== undefined;

  const row = (
    <>
      {(Icon || svgIcon) && (
        <View style={[styles.icon, { width: iconWidth, height: iconHeight }]}>
          {Icon ? <Icon width={iconWidth} height={iconHeight} style={iconStyle} /> : svgIcon}
        </View>
      )}
      <View style={styles.texts}>
        <Typography
          variant={variant}
          fontWeight={fontWeight}
          color={color ?? colors.neutral.n_3.color}
          numberOfLines={2}
          style={textStyle}
        >
          {title}
        </Typography>
        {!!desc && (
          <Typography size={descFontSize} role="tertiary" color={descFontColor} numberOfLines={2}>
            {desc}
          </Typography>
        )}
      </View>
      {!!additional && <View style={styles.additional}>{additional}</View>}
      {(expand || withCaret) && !isFixed && <Caret turned={expand && open} />}
    </>
  );

  const press = expand ? !isFixed && (() => setOpen(!open)) : onPress;
  return (
    <View>
      <View style={styles.line}>
        {press && !disabled ? (
          <Clickable style={[styles.row, style]} aria-expanded={expand ? open : undefined} onPress={() => press()}>
            {row}
          </Clickable>
        ) : (
          <View style={[styles.row, style]}>{row}</View>
        )}
        {control}
      </View>
      {expand && (isFixed ? open && content : <Collapsible open={open}>{content}</Collapsible>)}
      {!isLast && <Divider type="horizontal" />}
    </View>
  );
});

/** Points forward in the reading direction, or down if `turned`. */
function Caret({ turned }: { turned: boolean }) {
  const color = useColors().actions.neutral.inverted.color;
  const { caret } = useArrows();
  return (
    <View style={{ marginStart: 5 }}>
      <SvgIcon name={turned ? SvgNames.CaretDown : caret} height={CARET_SIZE} color={color} />
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
    row: {
      flex: 1,
      minHeight: 65,
      paddingVertical: 8,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 10,
      backgroundColor: colors.base.b_2.color,
    },
    icon: { borderRadius: 7, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
    texts: { flex: 1 },
    additional: { height: 30, justifyContent: 'center', alignItems: 'flex-end' },
  });
