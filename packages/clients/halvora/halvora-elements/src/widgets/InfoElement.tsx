import { ERRORS, type ErrorInfo } from 'core';
import { Button, type DrawingProps, SIDE_PADDING, type SvgNames, Typography, useMobileSize } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { PibboSearching, PibboSleeping, PibboThinking, PibboWorried } from '../assets';

type Look = readonly [Picture: ComponentType<DrawingProps>, head: TextKey, text: TextKey];

const NOT_GRANTED: Look = [PibboThinking, 'PERMISSION_NOT_GRANTED_ERROR', 'DATA_WAS_REMOVED'];
const LOOKS: Readonly<Record<string, Look>> = {
  [ERRORS.NO_CONTENT.code]: [PibboSleeping, 'THERE_IS_NOTHING_TO_SHOW', 'WE_CANT_FIND_ANYTHING'],
  [ERRORS.NOT_FOUND.code]: [PibboSearching, 'NOT_FOUND_ERROR', 'SOMETHING_IS_MISSING'],
  [ERRORS.NOT_GRANTED.code]: NOT_GRANTED,
  'permission-denied': NOT_GRANTED, // Firestore's code for the same error
};
const ANY_ERROR: Look = [PibboWorried, 'SOMETHING_WENT_WRONG_ERROR', 'SOME_ERROR'];

export const getErrorByMessage = (text: string): ErrorInfo | null =>
  Object.values(ERRORS).find(({ message }) => message.includes(text)) ?? null;

const getLook = (error?: Partial<ErrorInfo> | null) => {
  const code = error?.code || (error?.message && getErrorByMessage(error.message)?.code);
  return (code && LOOKS[code]) || ANY_ERROR;
};

interface InfoElementProps {
  error?: Partial<ErrorInfo> | null;
  /** Replaces the title that belongs to the error. */
  title?: string;
  text?: string;
  Image?: ComponentType<DrawingProps>;
  inContent?: boolean;
  /** Without it, none of the buttons are shown. */
  onAction?: () => void;
  buttonText?: string;
  onSecondaryAction?: () => void;
  secondaryButtonText?: string;
  onTertiaryAction?: () => void;
  tertiaryButtonText?: string;
  tertiaryButtonIcon?: SvgNames;
  tertiaryLoading?: boolean;
  equalButtons?: boolean;
  ghost?: boolean;
  round?: boolean;
}

/** Shown instead of content that is empty, missing, forbidden or failed to load. */
export function InfoElement({
  error,
  title,
  text,
  Image,
  inContent = true,
  onAction,
  buttonText,
  onSecondaryAction,
  secondaryButtonText,
  onTertiaryAction,
  tertiaryButtonText,
  tertiaryButtonIcon,
  tertiaryLoading,
  equalButtons = false,
  ghost = false,
  round = true,
}: InfoElementProps) {
  const { t } = useTranslate();
  const [Picture, head, body] = getLook(error);
  const Drawing = Image ?? Picture;
  const row = [styles.buttons, !useMobileSize() && styles.narrow];
  const type = round ? 'round' : 'filled';

  return (
    <View style={styles.block}>
      <Drawing width="100%" height={inContent ? 150 : 200} />
      <View style={styles.texts}>
        <Typography variant="h4" fontWeight="medium" role="secondary" align="center">
          {title ?? t(head)}
        </Typography>
        <Typography role="tertiary" align="center">
          {text ?? t(body)}
        </Typography>
      </View>
      {onAction && onTertiaryAction && (
        <View style={row}>
          <View style={styles.wide}>
            <Button
              full
              type={type}
              iconLeft={tertiaryButtonIcon}
              iconSize={20}
              loading={tertiaryLoading}
              onPress={onTertiaryAction}
            >
              {tertiaryButtonText}
            </Button>
          </View>
        </View>
      )}
      {onAction && (
        <View style={[row, !!onSecondaryAction && styles.spread]}>
          {onSecondaryAction && (
            <View style={styles.half}>
              <Button
                full
                type={type}
                ghost={ghost}
                role={equalButtons ? 'primary' : 'neutral'}
                onPress={onSecondaryAction}
              >
                {secondaryButtonText}
              </Button>
            </View>
          )}
          <View style={onSecondaryAction ? styles.half : styles.alone}>
            <Button full type={type} ghost={ghost} onPress={onAction}>
              {buttonText}
            </Button>
          </View>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { width: '100%', alignItems: 'center', gap: 16, paddingVertical: 16 },
  texts: { width: '100%', maxWidth: 400, paddingHorizontal: SIDE_PADDING, gap: 8 },
  buttons: { width: '100%', flexDirection: 'row', justifyContent: 'center' },
  narrow: { width: '50%' },
  spread: { justifyContent: 'space-between' },
  wide: { width: '60%' },
  half: { width: '48%' },
  alone: { minWidth: '48%', maxWidth: '100%' },
});
