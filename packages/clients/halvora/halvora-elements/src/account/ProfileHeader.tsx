import { type DrawingProps, type StyleFactoryInput, Typography, useStyles } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useAppConfig } from 'halvora-utils';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Avatars, useAvatar } from './useAvatar';

interface ProfileHeaderProps extends Avatars {
  Logo: ComponentType<DrawingProps>;
}

export function ProfileHeader({ Logo, ...avatars }: ProfileHeaderProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { name } = useAppConfig().values.app;
  const { age, Avatar } = useAvatar(avatars);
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
