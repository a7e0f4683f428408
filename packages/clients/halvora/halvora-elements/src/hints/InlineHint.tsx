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

/** A banner that invites the user to another screen; a card on wide screens. Wrap it in a link to make it pressable. */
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

/** Asks anonymous users to sign up, since they would lose their diary together with the device. */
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
