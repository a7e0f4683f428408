import { captureError } from 'halvora-utils';
import { lazy, type ReactElement, Suspense, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useSyncedState } from '../hooks/useSyncedState';
import { PlainRows } from './PlainRows';

/**
 * Loads the rows on first use, because the drag-and-drop library is large and few screens need it. If that fails, the
 * list shows plain rows, and the next list tries again.
 */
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
  keyId: keyof Item;
  /** The row calls `drag` to start dragging, for example on a long press. */
  renderItem: (item: Item, drag: () => void, isActive: boolean, dragDisabled: boolean) => ReactElement;
  /** Receives the old and the new index of the moved item, and all items in their new order. */
  onChange: (reordering: { from: number; to: number; items: Item[] }) => void;
  /** How the dragged row is highlighted. */
  decorator?: 'scale' | 'opacity' | 'shadow';
  disabled?: boolean;
  /** Lets the list itself scroll. Needed if the parent limits its height. */
  scrollEnabled?: boolean;
  startOffset?: number;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

/** A list whose rows the user can reorder by dragging. */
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
  const [ordered, setOrdered] = useSyncedState(items);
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
