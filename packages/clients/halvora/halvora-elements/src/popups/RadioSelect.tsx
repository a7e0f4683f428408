import {
  Checkbox,
  Clickable,
  type IconSource,
  Radio,
  type StyleFactoryInput,
  Typography,
  useColors,
  useSetFCIcon,
  useSmallMobileSize,
  useStyles,
  useTheme,
} from 'halvora-components';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export interface RadioSelectProps {
  /** Identifies the option. Without it, `onChange` is never called. */
  alias?: string;
  title?: string;
  description?: string;
  selected?: boolean;
  /** Shows a checkbox instead of a radio button, for lists in which several options can be selected. */
  multiple?: boolean;
  onChange?: (alias: string) => void;
  icon?: IconSource;
  /** Shown before the description. */
  subIcon?: IconSource;
  iconColor?: string;
  subIconColor?: string;
  style?: StyleProp<ViewStyle>;
}

export function RadioSelect({
  alias,
  title,
  description,
  selected = false,
  multiple = false,
  onChange,
  icon,
  subIcon,
  iconColor,
  subIconColor,
  style,
}: RadioSelectProps) {
  const styles = useStyles(createStyles);
  const setIcon = useSetFCIcon();
  const { actions } = useColors();
  const { radios, links } = useTheme();
  const isSmall = useSmallMobileSize();
  const color = actions[selected ? 'primary' : 'neutral'][selected ? 'default' : 'shallow'].color;
  const marked = selected && !multiple;
  const select = () => {
    if (alias) onChange?.(alias);
  };

  return (
    <Clickable
      role={multiple ? 'checkbox' : 'radio'}
      aria-checked={selected}
      onPress={select}
      style={[
        styles.row,
        icon ? styles.withIcon : undefined,
        title && description ? styles.tall : undefined,
        marked && { borderColor: radios.states.colors.active },
        style,
      ]}
    >
      {icon && <View style={styles.icon}>{setIcon({ Icon: icon, color: iconColor ?? color, height: 24 })}</View>}
      <View style={styles.texts}>
        {!!title && (
          <Typography
            size={isSmall ? 'default' : 'large'}
            lineHeight={26}
            fontWeight="medium"
            role="secondary"
            color={marked ? links.roles.primary.colors.default : undefined}
            numberOfLines={description ? 1 : 2}
          >
            {title}
          </Typography>
        )}
        {!!description && (
          <View style={styles.description}>
            {subIcon && (
              <View style={styles.subIcon}>{setIcon({ Icon: subIcon, color: subIconColor ?? color, height: 12 })}</View>
            )}
            <Typography size="small" role="secondary" numberOfLines={title ? 2 : 4} style={styles.shrinking}>
              {description}
            </Typography>
          </View>
        )}
      </View>
      <View pointerEvents="none" aria-hidden>
        {multiple ? <Checkbox lazyIcon name={alias} value={selected} unresponsive /> : <Radio selected={selected} />}
      </View>
    </Clickable>
  );
}

const createStyles = ({ colors, theme }: StyleFactoryInput) => {
  const { s_1, s_3, s_4, s_5 } = theme.sizes.spacing;
  return StyleSheet.create({
    row: {
      width: '100%',
      height: 64,
      flexDirection: 'row',
      alignItems: 'center',
      gap: s_3,
      paddingStart: s_5,
      paddingEnd: s_5,
      borderWidth: 2,
      borderRadius: s_4,
      borderColor: theme.radios.states.colors.default,
    },
    tall: { height: 86 },
    withIcon: { paddingStart: s_3 },
    icon: {
      width: 40,
      height: 40,
      borderRadius: 20,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.neutral.n_10.color,
    },
    texts: { flex: 1, gap: 2 },
    description: { flexDirection: 'row' },
    subIcon: { width: 12, height: 12, marginTop: s_1, marginEnd: s_1 },
    shrinking: { flexShrink: 1 },
  });
};
