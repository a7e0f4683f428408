import { Image } from 'expo-image';
import type { Icon } from 'phosphor-react-native';
import type { ComponentType } from 'react';
import type { DrawingProps } from './SvgIcon';

/** A drawing made of a picture file. */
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

/** A drawing made of an icon of the set; the chosen one of several is filled. */
export const createIcon =
  (Outline: Icon): ComponentType<DrawingProps & { selected?: boolean }> =>
  ({ height = 24, color, style, selected = false }) => (
    <Outline size={height} color={color} weight={selected ? 'fill' : 'regular'} style={style} aria-hidden />
  );
