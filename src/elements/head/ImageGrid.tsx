import { getRandomArrayElement, getRandomIntBetween } from 'core';
import { Image, useColors, useDebounce } from 'halvora-components';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

export const MIN_GRID_IMAGES = 2;
const MAX_GRID_IMAGES = 6;
const CHANGE_MS = 3000;

type Tile = readonly [start: number, top: number, width: number, height: number];

/** The position and size of each picture in per cent, by the number of pictures. */
const LAYOUTS: Readonly<Record<number, readonly Tile[]>> = {
  2: [
    [0, 0, 49, 100],
    [51, 0, 49, 100],
  ],
  3: [
    [0, 0, 49, 100],
    [51, 0, 49, 48],
    [51, 52, 49, 48],
  ],
  4: [
    [0, 0, 49, 48],
    [0, 52, 49, 48],
    [51, 0, 49, 48],
    [51, 52, 49, 48],
  ],
  5: [
    [0, 0, 49, 100],
    [51, 0, 23.5, 48],
    [76.5, 0, 23.5, 48],
    [51, 52, 23.5, 48],
    [76.5, 52, 23.5, 48],
  ],
  6: [
    [0, 0, 49, 48],
    [51, 52, 49, 48],
    [0, 52, 23.5, 48],
    [25.5, 52, 23.5, 48],
    [51, 0, 23.5, 48],
    [76.5, 0, 23.5, 48],
  ],
};

interface ImageGridProps {
  urls: readonly string[];
  /** Called when so many pictures have failed to load that too few are left for a grid. */
  onFallback: () => void;
}

/** Shows up to six pictures. If there are more, it replaces one of them every few seconds. */
export function ImageGrid({ urls, onFallback }: ImageGridProps) {
  const ground = useColors().neutral.n_9.color;
  const [failed, setFailed] = useState<ReadonlySet<string>>(new Set());
  const gone = useDebounce(failed); // delays the removal, so that several failed pictures are removed at once
  const usable = urls.filter((url) => !gone.has(url));
  const [shown, setShown] = useState(() => takeSome(usable));

  const key = usable.join(' ');
  const [knownKey, setKnownKey] = useState(key);
  if (key !== knownKey) {
    setKnownKey(key);
    setShown(takeSome(usable));
  }

  const hasOthers = usable.length > shown.length;
  useEffect(() => {
    if (!hasOthers) return;
    const timer = setTimeout(() => {
      const next = getRandomArrayElement(key.split(' ').filter((url) => !shown.includes(url)));
      const place = getRandomIntBetween(0, shown.length - 1);
      if (next) setShown(shown.map((url, position) => (position === place ? next : url)));
    }, CHANGE_MS);
    return () => clearTimeout(timer);
  }, [hasOthers, key, shown]);

  const tooFew = usable.length < MIN_GRID_IMAGES;
  useEffect(() => {
    if (tooFew) onFallback();
  }, [tooFew, onFallback]);

  return (
    <View style={{ width: '100%', height: '100%' }}>
      {(LAYOUTS[shown.length] ?? []).map(([start, top, width, height], position) => {
        const url = shown[position] as string;
        return (
          <View
            key={`${position} ${url}`}
            style={{
              position: 'absolute',
              start: `${start}%`,
              top: `${top}%`,
              width: `${width}%`,
              height: `${height}%`,
              borderRadius: 12,
              overflow: 'hidden',
              backgroundColor: ground,
            }}
          >
            <Image source={url} onLoadError={() => setFailed((before) => new Set(before).add(url))} />
          </View>
        );
      })}
    </View>
  );
}

const takeSome = (urls: readonly string[]) =>
  urls.length > MAX_GRID_IMAGES ? urls.slice(0, getRandomIntBetween(MIN_GRID_IMAGES + 1, MAX_GRID_IMAGES)) : urls;
