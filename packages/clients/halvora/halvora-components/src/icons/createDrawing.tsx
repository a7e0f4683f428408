import { Image } from 'expo-image';
import type { Icon } from 'phosphor-react-native';
import type { ComponentType } from 'react';
import type { DrawingProps } from './SvgIcon';

export const createPicture =
  (source: number): ComponentType<DrawingProps> =>
  ({ height = 40, width = height, style }) => (
    <Image
      source={source}
      contentFit="contain"
      draggable={false}
      style={[{ width, height } as object, style as object]}
      aria-hidden
    />
  );

/** Creates a drawing component from an icon of phosphor-react-native. The icon is filled while `selected`. */
export const createIcon =
  (Outline: Icon): ComponentType<DrawingProps & { selected?: boolean }> =>
  ({ height = 24, color, style, selected = false }) => (
    <Outline size={height} color={color} weight={selected ? 'fill' : 'regular'} style={style} aria-hidden />
  );
