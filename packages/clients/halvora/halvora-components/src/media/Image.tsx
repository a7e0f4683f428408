import { type ImageErrorEventData, type ImageSource, type ImageStyle, Image as Picture } from 'expo-image';
import { type ReactNode, useRef, useState } from 'react';
import { type StyleProp, StyleSheet } from 'react-native';

const FADE_MS = 350;
const UPPER_PART = { top: '20%', left: '50%' } as const;
/** Not draggable, because a mouse would drag the image itself instead of the carousel that it is in. */
const PROPS = { accessibilityLabel: '', draggable: false } as const;

interface ImageProps {
  /** A URL, a file path or a bundled image. */
  source?: string | number | ImageSource;
  style?: StyleProp<ImageStyle>;
  /** If the box cuts off the top and bottom of the picture, keeps more of its upper part. */
  raised?: boolean;
  /** Rendered if there is no picture, or if it can't be loaded. */
  fallback?: ReactNode;
  onLoaded?: () => void;
  /** Called once per URL, when a remote picture has loaded. Always passes `true`, so that it can be a state setter. */
  changeLoaded?: (loaded: boolean) => void;
  onLoadError?: (error: ImageErrorEventData) => void;
}

const isRemote = (source: ImageProps['source']): source is string =>
  typeof source === 'string' && /^(https?|ftp):\/\//.test(source);

/**
 * A picture that covers its box. Remote pictures fade in, and stay invisible if they fail and there is no `fallback`.
 */
export function Image({ source, style, raised = false, fallback, onLoaded, changeLoaded, onLoadError }: ImageProps) {
  const loadedSource = useRef<string>(undefined);
  const [failed, setFailed] = useState<string>();
  if (!source || source === failed) return fallback;
  if (!isRemote(source)) return <Picture {...PROPS} source={source} style={[style, styles.fill]} onLoad={onLoaded} />;

  const onLoad = () => {
    if (loadedSource.current === source) return;
    loadedSource.current = source;
    onLoaded?.();
    changeLoaded?.(true);
  };
  const fail = (error: ImageErrorEventData) => {
    if (fallback) setFailed(source);
    onLoadError?.(error);
  };
  return (
    <Picture
      {...PROPS}
      source={source}
      recyclingKey={source}
      transition={FADE_MS}
      contentPosition={raised ? UPPER_PART : undefined}
      style={[style, styles.fill]}
      onLoad={onLoad}
      onError={fail}
    />
  );
}

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%' } });
