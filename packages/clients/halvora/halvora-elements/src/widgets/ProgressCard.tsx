import { preparePercents } from 'core';
import {
  CircleProgress,
  type DrawingProps,
  Image,
  Shadow,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

interface ProgressCardProps {
  /** Shown if there is no picture. */
  Icon: ComponentType<DrawingProps>;
  previewUrl?: string;
  title: string;
  additional?: string;
  day: number;
  days: number;
}

export function ProgressCard({ Icon, previewUrl, title, additional, day, days }: ProgressCardProps) {
  const styles = useStyles(createStyles);
  const { neutral, primary } = useColors();
  return (
    <Shadow style={styles.card}>
      <View style={styles.picture}>{previewUrl ? <Image source={previewUrl} /> : <Icon height={50} />}</View>
      <View style={styles.texts}>
        <Typography fontWeight="medium" role="secondary" numberOfLines={2}>
          {title}
        </Typography>
        {!!additional && (
          <Typography size="large" fontWeight="bold" numberOfLines={1}>
            {additional}
          </Typography>
        )}
      </View>
      <CircleProgress
        aria-label={`${day}/${days}`}
        size={52}
        strokeWidth={3}
        percents={preparePercents((day / days) * 100, true)}
        color={primary.default.color}
        bg={neutral.n_9.color}
      >
        <SvgIcon name={SvgNames.Calendar} height={12} color={neutral.n_4.color} />
        <Typography size="extra_small" fontWeight="medium">{`${day}/${days}`}</Typography>
      </CircleProgress>
    </Shadow>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: {
      width: '100%',
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 12,
      borderRadius: 16,
      backgroundColor: colors.base.b_2.color,
    },
    picture: {
      width: 75,
      height: 75,
      borderRadius: 12,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
    },
    texts: { flex: 1, gap: 4 },
  });
