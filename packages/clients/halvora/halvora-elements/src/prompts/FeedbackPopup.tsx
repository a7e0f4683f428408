import type { HalvoraApp } from 'core';
import { Clickable, Collapsible, Divider, Input, Lottie, ToastTypes, Typography, useToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { openOutside, useAppConfig } from 'halvora-utils';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHalvoraAppsInfo } from '../apps/useHalvoraAppsInfo';
import { RATING_FACES } from '../assets';
import { Dialog, DialogBody, DialogButton } from '../popups/Dialog';

/** After this rating or a better one, the app's store page opens, so that the user can write a review. */
const MIN_GOOD_RATING = 4;
const STORE_DELAY_MS = 1000;

export function FeedbackPopup({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const { app } = useAppConfig().values.app;
  const { reviewLink } = useHalvoraAppsInfo().halvoraAppsInfo[app as HalvoraApp];
  const [rating, setRating] = useState(0);
  const isGood = rating >= MIN_GOOD_RATING;

  const confirm = () => {
    showToast({ type: isGood ? ToastTypes.success : ToastTypes.info, message: t('THANK_YOU_FOR_FEEDBACK') });
    onClose();
    if (isGood) setTimeout(() => openOutside(reviewLink), STORE_DELAY_MS);
  };

  return (
    <Dialog
      name={t('FEEDBACK')}
      visible={visible}
      onClose={onClose}
      position="center"
      animationType="fade"
      withAreaClose={false}
    >
      <View style={styles.title}>
        <Typography variant="h5" role="secondary" fontWeight="heavy" align="center">
          {t('FEEDBACK')}
        </Typography>
      </View>
      <Divider type="horizontal" />
      <DialogBody
        gap={16}
        buttons={
          <DialogButton size="large" disabled={!rating} onPress={confirm}>
            {t('CONFIRM')}
          </DialogButton>
        }
      >
        <View style={styles.faces} role="radiogroup">
          {RATING_FACES.map((_, index) => (
            <Face key={`${rating} ${index}`} rating={index + 1} chosen={rating} onPress={setRating} />
          ))}
        </View>
        <Typography variant="h5" role="secondary" fontWeight="heavy" align="center">
          {t('ENJOYING_THE_APP')}
        </Typography>
        <Typography fontWeight="medium" align="center">
          {t('WE_ALWAYS_LOOK_FOR_ROOM_TO_IMPROVE')}
        </Typography>
        <Collapsible open={rating > 0 && !isGood}>
          <Input name="feedback" placeholder={t('LEAVE_FEEDBACK')} numberOfLines={3} style={styles.text} />
        </Collapsible>
      </DialogBody>
    </Dialog>
  );
}

interface FaceProps {
  rating: number;
  chosen: number;
  onPress: (rating: number) => void;
}

function Face({ rating, chosen, onPress }: FaceProps) {
  const isChosen = rating === chosen;
  const [active, inactive] = RATING_FACES[rating - 1]!;
  // Until the user chooses a rating, only the good faces are animated.
  const isInviting = !chosen && rating >= MIN_GOOD_RATING;
  return (
    <Clickable
      role="radio"
      aria-checked={isChosen}
      aria-label={String(rating)}
      onPress={() => onPress(rating)}
      style={styles.face}
    >
      <Lottie
        source={isChosen ? active : inactive}
        autoPlay={isChosen || isInviting}
        infinite={isChosen || (isInviting && rating > MIN_GOOD_RATING)}
        style={StyleSheet.absoluteFill}
      />
    </Clickable>
  );
}

const styles = StyleSheet.create({
  title: { padding: 16 },
  faces: { flexDirection: 'row', justifyContent: 'space-between' },
  face: { width: 56, flexShrink: 1, aspectRatio: 1 }, // five faces of that size don't fit the smallest phones
  text: { minHeight: 72, alignItems: 'flex-start' },
});
