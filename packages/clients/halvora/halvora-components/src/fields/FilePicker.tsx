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
  /** The URL or the file path of the current image. */
  value?: string;
  defaultImage?: ComponentType<DrawingProps>;
  label?: string;
  /** Receives the image in the form that `base64ToFormData` expects: Base64 on the web, and a file path on phones. */
  onChange?: (image: string) => void;
  onFieldChange?: (change: { name?: string; value: string }) => void;
  required?: boolean;
}

/** A field for choosing an image from the photo library. */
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
    // Browsers report no size for images that they can't display, such as HEIC or broken files.
    if (isWeb && !image.width) return void showToast({ type: ToastTypes.error });
    const emitted = (isWeb && image.base64) || image.uri;
    setPicked(image.uri);
    onChange?.(emitted);
    onFieldChange?.({ name, value: emitted });
    clearMessage();
  };
  /** Picking fails, for example, if a photo is only in the cloud and can't be downloaded. */
  const onFailure = (error: unknown) => {
    captureError(error);
    showToast({ type: ToastTypes.error });
  };

  return (
    <View style={styles.field}>
      <Clickable aria-label={text} style={styles.row} onPress={() => pick().catch(onFailure)}>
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
