import { LinearGradient } from 'expo-linear-gradient';
import {
  Button,
  FadeInOut,
  MAX_CONTAINER_WIDTH,
  OrvaneLogoSvg,
  type StyleFactoryInput,
  TOP_BACKGROUND_HEIGHT,
  useArrows,
  useStatusBar,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { ScreenWrapper } from 'halvora-navigation';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { OrvaneOneInfo, useOrvaneOneInfo } from '../one/OrvaneOneInfo';

interface SignFrameProps {
  onBack?: () => void;
  loading?: boolean;
  /** Set this on screens in `CommonStack`. Otherwise the info button opens another stack, which closes the screen. */
  common?: boolean;
  children: ReactNode;
}

export function SignFrame({ onBack, loading = false, common, children }: SignFrameProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { caretBack } = useArrows();
  const { showInfo } = useOrvaneOneInfo(common);
  useStatusBar('light-content');

  const logo = <OrvaneLogoSvg width={84} height={71} />;
  return (
    <View style={styles.page}>
      <LinearGradient colors={['#7A38FF', '#A174FE']} style={styles.background} />
      <View style={styles.column}>
        <ScreenWrapper topSpace={0} background="transparent">
          <View style={styles.content}>
            <View style={styles.logo}>
              {loading ? (
                <FadeInOut repeat animationTime={700}>
                  {logo}
                </FadeInOut>
              ) : (
                logo
              )}
            </View>
            <OrvaneOneInfo onInfo={showInfo} />
            {children}
          </View>
        </ScreenWrapper>
      </View>
      {onBack && (
        <View style={styles.back}>
          <Button
            type="border_less"
            aria-label={t('BACK')}
            iconLeft={caretBack}
            iconSize={28}
            iconColor="#FFFFFF"
            onPress={onBack}
          />
        </View>
      )}
    </View>
  );
}

const createStyles = ({ colors, insets, window }: StyleFactoryInput) =>
  StyleSheet.create({
    page: { flex: 1, alignItems: 'center', backgroundColor: colors.base.b_1.color },
    background: {
      position: 'absolute',
      top: 0,
      width: window.width, // not "100%": the page may be in a column narrower than the window
      height: insets.top + TOP_BACKGROUND_HEIGHT,
      borderBottomStartRadius: 20,
      borderBottomEndRadius: 20,
    },
    column: { flex: 1, width: '100%', maxWidth: MAX_CONTAINER_WIDTH, paddingTop: insets.top + 50 },
    content: { alignItems: 'center', gap: 20 },
    logo: {
      width: 102,
      height: 102,
      borderRadius: 51,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: '#FFFFFF',
    },
    back: { position: 'absolute', start: 4, top: insets.top + 4 },
  });
