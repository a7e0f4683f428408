import { launchImageLibraryAsync } from 'expo-image-picker';
import { useTranslate } from 'halvora-localization';
import { captureError } from 'halvora-utils';
import { type ComponentType, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { LinkButton } from '../buttons/LinkButton';
import { useRequiredField } from '../forms/useFormField';
import type { DrawingProps } from '../icons/SvgIcon';
import { Image } from '../media/Image';
import { useToasts } from '../toasts/ToastProvider';
import { ToastTypes } from '../toasts/toastTypes';
import { FieldHelp } from './FieldFrame';

const PREVIEW_SIZE = 80;

interface FilePickerProps {
  name?: string;
  /** The current image: an address, or the path of a file. */
  value?: string;
  /** Shown while there is no image. */
  defaultImage?: ComponentType<DrawingProps>;
  label?: string;
  /** Given what `base64ToFormData` takes on this platform. */
  onChange?: (image: string) => void;
  onFieldChange?: (change: { name?: string; value: string }) => void;
  required?: boolean;
}

/** A field that picks an image from the device's library. */
export function FilePicker({
  name,
  value,
  defaultImage: DefaultImage,
  label,
  onChange,
  onFieldChange,
  required = false,
}: FilePickerProps) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const [picked, setPicked] = useState<string>();
  const shown = picked ?? value;
  const { message, clearMessage } = useRequiredField(name, required && !shown);
  const text = label ?? t('UPLOAD_NEW_IMAGE');

  const pick = async () => {
    const isWeb = Platform.OS === 'web';
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      allowsEditing: true,
      quality: 1,
      base64: isWeb,
    });
    const image = assets?.[0];
    if (!image) return;
    // A browser finds no size in what it cannot show, as a phone's own format or a broken file.
    if (isWeb && !image.width) return void showToast({ type: ToastTypes.error });
    const emitted = (isWeb && image.base64) || image.uri;
    setPicked(image.uri);
    onChange?.(emitted);
    onFieldChange?.({ name, value: emitted });
    clearMessage();
  };

  return (
    <View style={styles.field}>
      <Clickable aria-label={text} style={styles.row} onPress={() => pick().catch(captureError)}>
        <View style={[styles.preview, shown && styles.round]}>
          {shown ? (
            <Image key={shown} source={shown} />
          ) : (
            DefaultImage && <DefaultImage width={PREVIEW_SIZE} height={PREVIEW_SIZE} />
          )}
        </View>
        <LinkButton numberOfLines={2} style={styles.text}>
          {text}
        </LinkButton>
      </Clickable>
      <FieldHelp message={message} size="default" />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  preview: { width: PREVIEW_SIZE, height: PREVIEW_SIZE },
  text: { flexShrink: 1 },
  round: { borderRadius: PREVIEW_SIZE / 2, overflow: 'hidden' },
});
