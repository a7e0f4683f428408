import { type DrawingProps, type StyleFactoryInput, Typography, useDate, useStyles } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useAppConfig } from 'halvora-utils';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

const DAY = 86_400;

interface ProfileHeaderProps {
  user?: { createdAt?: number | string } | null;
  AvatarDefault: ComponentType<DrawingProps>;
  /** After a month, and after a quarter of a year. */
  AvatarMonth?: ComponentType<DrawingProps>;
  AvatarQuarterYear?: ComponentType<DrawingProps>;
  Logo: ComponentType<DrawingProps>;
}

/** How long the user has been with the app, and an avatar that grows with it. */
export function ProfileHeader({ user, AvatarDefault, AvatarMonth, AvatarQuarterYear, Logo }: ProfileHeaderProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { name } = useAppConfig().values.app;
  const now = useDate().toSeconds();
  const since = Number(user?.createdAt) || now;
  const age = Math.max(0, Math.floor((now - since) / DAY));
  const Avatar = (age > 90 ? AvatarQuarterYear : age > 30 ? AvatarMonth : undefined) ?? AvatarDefault;
  return (
    <View style={styles.row}>
      <View style={styles.avatar}>
        <Avatar width={SIZE} height={62} />
      </View>
      <View style={styles.texts}>
        <Typography variant="h4" fontWeight="heavy">
          {t('DAYS_$', { days: age + 1 })}
        </Typography>
        <View style={styles.app}>
          <Typography size="small" role="tertiary">
            {t('WITH_APP_$', { app: name })}
          </Typography>
          <Logo width={20} height={20} />
        </View>
      </View>
    </View>
  );
}

const SIZE = 86;

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 16, height: SIZE },
    avatar: {
      width: SIZE,
      height: SIZE,
      borderRadius: SIZE / 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.primary.p_10.color,
    },
    texts: { flex: 1, gap: 2 },
    app: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  });
