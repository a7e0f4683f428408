import { type ComponentType, type ReactElement, useEffect, useRef } from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type RefreshControlProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

const SMALL_PAGE_HEIGHT = 600;
const NOTHING_ASKED = { length: 0, height: 0 };

interface InfiniteScrollListProps<Item extends object, Extra extends object> {
  items: readonly Item[];
  /** The field that tells the items apart. */
  keyField: keyof Item;
  Item: ComponentType<{ item: Item } & Extra>;
  /** For every item alike. */
  additionalProps?: Extra;
  /** Asks for the next items; called once for each length of the list. */
  onNext: () => void;
  /** How much of the latest page may be left below the screen, as a share of the page. */
  onEndReachedThreshold?: number;
  /** The same for a page that is not high. */
  onSmallEndReachedThreshold?: number;
  /** The items go on from those before. Without it each list of items is another one. */
  accumulate?: boolean;
  refreshControl?: ReactElement<RefreshControlProps>;
  footer?: ReactElement | null;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

/** A list that asks for more before its end comes in sight. */
export function InfiniteScrollList<Item extends object, Extra extends object = object>({
  items,
  keyField,
  Item,
  additionalProps,
  onNext,
  onEndReachedThreshold = 0.4,
  onSmallEndReachedThreshold = 0.7,
  accumulate = false,
  refreshControl,
  footer,
  style,
  contentStyle,
}: InfiniteScrollListProps<Item, Extra>) {
  const asked = useRef(NOTHING_ASKED);
  useEffect(() => {
    if (!accumulate) asked.current = NOTHING_ASKED;
  }, [accumulate, items]);

  const contentHeight = useRef(0);
  const ask = () => {
    if (items.length === asked.current.length) return;
    asked.current = { length: items.length, height: contentHeight.current };
    onNext();
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    const { height } = asked.current;
    const page = contentSize.height - height;
    const seen = contentOffset.y + layoutMeasurement.height - height;
    const threshold = page >= SMALL_PAGE_HEIGHT ? onEndReachedThreshold : onSmallEndReachedThreshold;
    contentHeight.current = contentSize.height;
    if (page > 0 && seen >= page * (1 - threshold)) ask();
  };

  return (
    <FlatList
      data={items}
      keyExtractor={(item) => String(item[keyField])}
      renderItem={({ item }) => <Item item={item} {...(additionalProps as Extra)} />}
      onScroll={onScroll}
      // A page that does not fill the screen cannot be scrolled.
      onContentSizeChange={(_, height) => {
        contentHeight.current = height;
      }}
      onEndReached={ask}
      onEndReachedThreshold={0}
      keyboardShouldPersistTaps="handled"
      refreshControl={refreshControl}
      ListFooterComponent={footer}
      style={style}
      contentContainerStyle={contentStyle}
    />
  );
}
