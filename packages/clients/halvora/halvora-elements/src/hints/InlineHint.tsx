import {
  type DrawingProps,
  SIDE_PADDING,
  type StyleFactoryInput,
  SvgIcon,
  Typography,
  useArrows,
  useColors,
  useSpaceBesideColumn,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, NavigationClickable } from 'halvora-navigation';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { PibboThinking } from '../assets';

/** A quiet strip that invites the user to another place; beside a column, a card. What it stands in takes the press. */
export function InlineHint({ Icon, message }: { Icon: ComponentType<DrawingProps>; message: string }) {
  const styles = useStyles(createStyles);
  const color = useColors().actions.primary.default.color;
  const isCard = useSpaceBesideColumn() > 0;
  return (
    <View style={[styles.strip, isCard && styles.card]}>
      <Icon width={30} height={30} />
      <Typography role="secondary" style={styles.text}>
        {message}
      </Typography>
      <SvgIcon name={useArrows().caret} height={15} color={color} />
    </View>
  );
}

/** For who has no sign-in provider yet, and would lose the diary with the device. */
export function AnonymousProviderInlineHint() {
  const { t } = useTranslate();
  return (
    <NavigationClickable to={HalvoraNavigationPaths.authLinking}>
      <InlineHint Icon={PibboThinking} message={t('SIGN_UP_TO_SAVE_YOUR_DATA')} />
    </NavigationClickable>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    strip: {
      minHeight: 50,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      paddingHorizontal: 16,
      paddingVertical: 8,
      backgroundColor: colors.primary.p_10.color,
    },
    card: { marginTop: SIDE_PADDING, marginHorizontal: SIDE_PADDING, borderRadius: 16 },
    text: { flex: 1 },
  });
