import { type ImageErrorEventData, type ImageSource, type ImageStyle, Image as Picture } from 'expo-image';
import { type ReactNode, useRef, useState } from 'react';
import { type StyleProp, StyleSheet } from 'react-native';

const FADE_MS = 350;
const UPPER = { top: '20%', left: '50%' } as const;
/** A mouse that moves on a picture would drag it off the page, in place of what the picture is on. */
const PLAIN = { accessibilityLabel: '', draggable: false } as const;

interface ImageProps {
  /** A web address, the path of a file, or a picture of the app's own. */
  source?: string | number | ImageSource;
  style?: StyleProp<ImageStyle>;
  /** Keeps more of the picture's upper part, where its box is lower. */
  raised?: boolean;
  /** Takes the place of a picture that is missing or can't be loaded. */
  fallback?: ReactNode;
  onLoaded?: () => void;
  /** Told once for each address, when its picture has come. */
  changeLoaded?: (loaded: boolean) => void;
  onLoadError?: (error: ImageErrorEventData) => void;
}

const isRemote = (source: ImageProps['source']): source is string =>
  typeof source === 'string' && /^(https?|ftp):\/\//.test(source);

/** A picture that fills and covers its box. One from the network fades in, and stays invisible when it fails. */
export function Image({ source, style, raised = false, fallback, onLoaded, changeLoaded, onLoadError }: ImageProps) {
  const finished = useRef<string>(undefined);
  const [failed, setFailed] = useState<string>();
  if (!source || source === failed) return fallback;
  if (!isRemote(source)) return <Picture {...PLAIN} source={source} style={[style, styles.fill]} onLoad={onLoaded} />;

  const onLoad = () => {
    if (finished.current === source) return;
    finished.current = source;
    onLoaded?.();
    changeLoaded?.(true);
  };
  const fail = (error: ImageErrorEventData) => {
    if (fallback) setFailed(source);
    onLoadError?.(error);
  };
  return (
    <Picture
      {...PLAIN}
      source={source}
      recyclingKey={source}
      transition={FADE_MS}
      contentPosition={raised ? UPPER : undefined}
      style={[style, styles.fill]}
      onLoad={onLoad}
      onError={fail}
    />
  );
}

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%' } });
