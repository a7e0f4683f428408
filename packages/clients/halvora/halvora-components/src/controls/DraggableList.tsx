import { captureError } from 'halvora-utils';
import { lazy, type ReactElement, Suspense, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useFollowing } from '../hooks/useFollowing';
import { PlainRows } from './PlainRows';

/** The library behind it is big, and few screens reorder anything. After a failure the next list tries again. */
const loadRows = () =>
  lazy(() =>
    import('./ReorderableRows').catch((error) => {
      captureError(error);
      LatestRows = loadRows();
      return { default: PlainRows };
    }),
  );
let LatestRows = loadRows();

interface DraggableListProps<Item> {
  items: readonly Item[];
  /** The field that tells the items apart. */
  keyId: keyof Item;
  /** `drag` starts the dragging: the row itself says on which touch. */
  renderItem: (item: Item, drag: () => void, isActive: boolean, dragDisabled: boolean) => ReactElement;
  /** Given the places before and after, and the items in their new order. */
  onChange: (reordering: { from: number; to: number; items: Item[] }) => void;
  /** What marks the row that is dragged. */
  decorator?: 'scale' | 'opacity' | 'shadow';
  disabled?: boolean;
  /** Lets the list scroll in a frame that is lower than it. */
  scrollEnabled?: boolean;
  /** How far it is scrolled at first. */
  startOffset?: number;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** A list whose rows are dragged into another order. */
export function DraggableList<Item>({
  items,
  keyId,
  renderItem,
  onChange,
  decorator = 'scale',
  disabled = false,
  scrollEnabled = false,
  startOffset = 0,
  contentContainerStyle,
}: DraggableListProps<Item>) {
  const [Rows] = useState(() => LatestRows);
  const [ordered, setOrdered] = useFollowing(items);
  const dragDisabled = disabled || items.length < 2;

  const reorder = (from: number, to: number) => {
    const next = [...ordered];
    next.splice(to, 0, ...next.splice(from, 1));
    setOrdered(next);
    onChange({ from, to, items: next });
  };

  return (
    <Suspense>
      <Rows
        rowKeys={ordered.map((item) => String(item[keyId]))}
        renderRow={(index, drag, isActive) => renderItem(ordered[index]!, drag, isActive, dragDisabled)}
        onReorder={reorder}
        decorator={decorator}
        disabled={dragDisabled}
        scrollEnabled={scrollEnabled}
        startOffset={startOffset}
        contentContainerStyle={contentContainerStyle}
      />
    </Suspense>
  );
}
