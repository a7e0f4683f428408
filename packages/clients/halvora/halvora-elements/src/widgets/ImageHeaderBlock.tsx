import { type DrawingProps, Image, type StyleFactoryInput, useStyles } from 'halvora-components';
import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';

export const IMAGE_HEADER_BLOCK_HEIGHT = 164;
const DRAWING_SIZE = 110;

export interface ImageHeaderBlockProps {
  /** Shown if the picture is missing or fails to load. */
  DefaultImage?: ComponentType<DrawingProps>;
  previewUrl?: string;
  full?: boolean;
}

export function ImageHeaderBlock({ DefaultImage, previewUrl, full = false }: ImageHeaderBlockProps) {
  const styles = useStyles(createStyles);
  const [failed, setFailed] = useState(false);
  const hasPreview = !!previewUrl && !failed;
  if (!hasPreview && !DefaultImage) return null;
  return (
    <View style={[styles.frame, full && styles.full]}>
      {hasPreview ? (
        <Image source={previewUrl} onLoadError={() => setFailed(true)} />
      ) : (
        DefaultImage && <DefaultImage width={DRAWING_SIZE} height={DRAWING_SIZE} />
      )}
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    frame: {
      width: IMAGE_HEADER_BLOCK_HEIGHT,
      height: IMAGE_HEADER_BLOCK_HEIGHT,
      borderRadius: 20,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.neutral.n_9.color,
    },
    full: { width: '100%' },
  });
