import AsyncStorage from '@react-native-async-storage/async-storage';
import {
  Button,
  Clickable,
  createPicture,
  defaultShadowStyles,
  FadeInOut,
  ShadowElevation,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  useColors,
  useDate,
  useDelay,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { captureError } from 'halvora-utils';
import { useEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { admob } from './admob';
import { StaticAdmobBanner } from './banners';

const STORAGE_KEY = 'ADMOB:tips:earn';
/** After which the gift draws the eye again, in seconds. */
const PROMOTED_AFTER = 300;
const REFRESH_MS = 2500;
const ENTER_MS = 400;

const Gift = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f381.webp'));

/** A gift box that opens an ad: a way to support the app. */
export function AdmobTips() {
  const { t } = useTranslate();
  const minute = useDate().toUnixInteger();
  const [openedAt, setOpenedAt] = useState<number>();
  const [visible, setVisible] = useState(false);

  useEffect(() => {
    if (!admob.available) return;
    AsyncStorage.getItem(STORAGE_KEY).then((text) => setOpenedAt(Number(text)), captureError);
  }, []);

  if (openedAt === undefined || (minute <= openedAt && !visible)) return null;
  const open = () => {
    const now = Math.floor(Date.now() / 1000);
    setOpenedAt(now);
    setVisible(true);
    AsyncStorage.setItem(STORAGE_KEY, String(now)).catch(captureError);
  };
  const gift = <Gift height={28} />;
  return (
    <>
      <Clickable aria-label={t('TIPS')} hitSlop={8} onPress={open}>
        {minute - openedAt > PROMOTED_AFTER ? <FadeInOut repeat>{gift}</FadeInOut> : gift}
      </Clickable>
      <TipsModal visible={visible} onClose={() => setVisible(false)} />
    </>
  );
}

function TipsModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const color = useColors().actions.neutral.inverted.color;
  const [ad, setAd] = useState(0);
  return (
    <Modal visible={visible} animationType="fade" onRequestClose={onClose}>
      <View style={styles.page}>
        <FadeInOut key={ad} animationTime={ENTER_MS} style={styles.column}>
          <View style={styles.ad}>
            <StaticAdmobBanner type="tips" size="MEDIUM_RECTANGLE" marginBottom={0} />
          </View>
          <RefreshButton onPress={() => setAd(ad + 1)} />
        </FadeInOut>
        <Clickable aria-label={t('CLOSE')} hitSlop={14} onPress={onClose} style={styles.cross}>
          <SvgIcon name={SvgNames.Close} height={18} color={color} />
        </Clickable>
      </View>
    </Modal>
  );
}

function RefreshButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslate();
  const shown = useDelay(REFRESH_MS);
  return (
    <View style={{ height: 42 }}>
      {shown && (
        <Button
          type="round"
          role="neutral"
          aria-label={t('RELOAD')}
          iconLeft={SvgNames.Repeat}
          iconSize={24}
          shadowElevation={ShadowElevation.NO_ELEVATION}
          onPress={onPress}
        />
      )}
    </View>
  );
}

const createStyles = ({ colors, insets }: StyleFactoryInput) =>
  StyleSheet.create({
    page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.base.b_1.color },
    column: { alignItems: 'center', gap: 24 },
    ad: { width: 300, height: 250, backgroundColor: colors.base.b_2.color, ...defaultShadowStyles },
    cross: { position: 'absolute', top: insets.top + 16, end: 16 },
  });
