import { useTranslate } from 'halvora-localization';
import type { ReactNode } from 'react';
import { ActivityIndicator, type RefreshControlProps, StyleSheet, View } from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { SvgIcon } from '../icons/SvgIcon';
import { SvgNames } from '../icons/table';
import { shadowStyles } from '../styles/Shadow';
import { type StyleFactoryInput, useStyles } from '../styles/useStyles';
import { useColors } from '../theme/AppThemeProvider';

/** A browser has no pull to refresh: a small button above the content does its work. */
export function RefreshControl({
  refreshing,
  onRefresh,
  style,
  children,
}: RefreshControlProps & { children?: ReactNode }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const color = useColors().actions.neutral.inverted.color;
  return (
    <View style={style}>
      {children}
      <Clickable
        aria-label={t('RELOAD')}
        aria-busy={refreshing}
        disabled={refreshing}
        hitSlop={8}
        onPress={() => onRefresh?.()}
        style={styles.button}
      >
        {refreshing ? (
          <ActivityIndicator size={16} color={color} />
        ) : (
          <SvgIcon name={SvgNames.Refresh} height={16} color={color} />
        )}
      </Clickable>
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    button: {
      position: 'absolute',
      top: 6,
      alignSelf: 'center',
      width: 28,
      height: 28,
      borderRadius: 14,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.base.b_2.color,
      ...shadowStyles(colors.neutral.black.color, [4, 1, 0.16, 8]),
    },
  });
