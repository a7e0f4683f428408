import {
  capitalize,
  Divider,
  Shadow,
  ShadowElevation,
  type StyleFactoryInput,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export interface SummaryItem {
  /** Also the React key, so each item needs a different title. */
  title: string;
  /** Items with the value 0 or an empty text are hidden. */
  value: string | number;
  icon?: ReactNode;
  background?: string;
  iconHeight?: number;
  /** Shown as a small bar below the icon. */
  levelPercent?: number;
}

interface SummaryInfoProps {
  items: readonly SummaryItem[];
  size?: 'default' | 'small';
  withShadow?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A row of figures, each with a title and an icon. */
export function SummaryInfo({ items, size = 'default', withShadow = true, style }: SummaryInfoProps) {
  const styles = useStyles(createStyles);
  const shown = items.filter(({ value }) => value !== 0 && value !== '');
  const small = size === 'small';
  if (!items.length) return null;
  return (
    <Shadow
      elevation={withShadow ? ShadowElevation.ELEVATION_0 : ShadowElevation.NO_ELEVATION}
      style={[styles.frame, small && styles.smallFrame, style]}
    >
      {shown.map((item, index) => (
        <Fragment key={item.title}>
          {index > 0 && <Divider type="vertical" />}
          <Figure {...item} small={small} />
        </Fragment>
      ))}
    </Shadow>
  );
}

/** Returns a smaller size for texts that are too long for a column. */
export const getColumnTextSize = (text: string | number) => (String(text).length > 10 ? 'extra_small' : 'small');
/** The line height of all titles, whatever their text size. This keeps the icons below them aligned. */
const TITLE_HEIGHT = 18;

function Figure({ title, value, icon, background, iconHeight, levelPercent, small }: SummaryItem & { small: boolean }) {
  const styles = useStyles(createStyles);
  const { neutral, accents } = useColors();
  const side = small ? 20 : 30;
  return (
    <View style={[styles.figure, small && styles.smallFigure]}>
      <Typography
        size={getColumnTextSize(title)}
        lineHeight={TITLE_HEIGHT}
        role="tertiary"
        align="center"
        numberOfLines={1}
      >
        {capitalize(title)}
      </Typography>
      <View style={[styles.badge, { width: side, height: side, backgroundColor: background }]}>
        <View style={[styles.icon, { width: iconHeight, height: iconHeight }]}>{icon}</View>
      </View>
      {/* The negative margin puts the bar over the edge of the badge. */}
      {!!levelPercent && (
        <View style={[styles.level, { marginTop: small ? -6 : -8, backgroundColor: neutral.n_7.color }]}>
          <View style={{ width: `${levelPercent}%`, height: '100%', backgroundColor: accents.a_4.active.color }} />
        </View>
      )}
      <Typography size={getColumnTextSize(value)} fontWeight="medium" role="secondary" align="center" numberOfLines={2}>
        {value}
      </Typography>
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    frame: {
      width: '100%',
      flexDirection: 'row',
      justifyContent: 'space-evenly',
      paddingVertical: 8,
      borderRadius: 20,
      backgroundColor: colors.base.b_2.color,
    },
    smallFrame: { paddingVertical: 4, borderRadius: 15 },
    figure: { flex: 1, alignItems: 'center', gap: 5, paddingVertical: 4, paddingHorizontal: 1 },
    smallFigure: { gap: 3, paddingVertical: 2 },
    badge: { borderRadius: 15, alignItems: 'center', justifyContent: 'center' },
    icon: { alignItems: 'center', justifyContent: 'center' },
    level: { width: 15, height: 3, borderRadius: 2, overflow: 'hidden' },
  });
