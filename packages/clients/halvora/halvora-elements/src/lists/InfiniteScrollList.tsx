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
const NOTHING_REQUESTED = { length: 0, height: 0 };

interface InfiniteScrollListProps<Item extends object, Extra extends object> {
  items: readonly Item[];
  keyField: keyof Item;
  Item: ComponentType<{ item: Item } & Extra>;
  /** Passed to every `Item`. */
  additionalProps?: Extra;
  /** Loads the next page of items. Not called again before new items have arrived. Undefined during a new search. */
  onNext: (() => void) | undefined;
  /** Calls `onNext` when at most this part of the latest page, from 0 to 1, is still below the screen. */
  onEndReachedThreshold?: number;
  /**
   * Replaces `onEndReachedThreshold` if the latest page of items is less than `SMALL_PAGE_HEIGHT` high. It is larger,
   * because the user soon reaches the end of such a page.
   */
  onSmallEndReachedThreshold?: number;
  /**
   * Whether a new `items` array contains the previous items and the next page. If not, as after another search, all of
   * its items count as the latest page.
   */
  accumulate?: boolean;
  /** The list returns to its start when this value changes. */
  startKey?: string;
  refreshControl?: ReactElement<RefreshControlProps>;
  footer?: ReactElement | null;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

export function InfiniteScrollList<Item extends object, Extra extends object = object>({
  items,
  keyField,
  Item,
  additionalProps,
  onNext,
  onEndReachedThreshold = 0.4,
  onSmallEndReachedThreshold = 0.7,
  accumulate = false,
  startKey,
  refreshControl,
  footer,
  style,
  contentStyle,
}: InfiniteScrollListProps<Item, Extra>) {
  const requested = useRef(NOTHING_REQUESTED);
  const isReady = !!onNext;
  // This also runs when a search ends with the same items: it may be another one, or the same after the next page has
  // failed to load.
  useEffect(() => {
    if (isReady && !accumulate) requested.current = NOTHING_REQUESTED;
  }, [isReady, accumulate, items]);

  const list = useRef<FlatList<Item>>(null);
  useEffect(() => {
    list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [startKey]);

  const windowHeight = useRef(0);
  const contentHeight = useRef(0);
  const loadNext = () => {
    if (!onNext || items.length === requested.current.length) return;
    requested.current = { length: items.length, height: contentHeight.current };
    onNext();
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    const { height } = requested.current;
    const page = contentSize.height - height;
    const seen = contentOffset.y + layoutMeasurement.height - height;
    const threshold = page >= SMALL_PAGE_HEIGHT ? onEndReachedThreshold : onSmallEndReachedThreshold;
    contentHeight.current = contentSize.height;
    if (page > 0 && seen >= page * (1 - threshold)) loadNext();
  };

  return (
    <FlatList
      ref={list}
      data={items}
      keyExtractor={(item) => String(item[keyField])}
      renderItem={({ item }) => <Item item={item} {...(additionalProps as Extra)} />}
      onScroll={onScroll}
      onLayout={({ nativeEvent }) => {
        windowHeight.current = nativeEvent.layout.height;
      }}
      // `onScroll` is never called if the items don't fill the screen. `onEndReached` alone isn't enough: `FlatList`
      // sometimes counts the items only after they have got their height, and doesn't call it then.
      onContentSizeChange={(_, height) => {
        contentHeight.current = height;
        if (height <= windowHeight.current) loadNext();
      }}
      onEndReached={loadNext}
      onEndReachedThreshold={0}
      keyboardShouldPersistTaps="handled"
      refreshControl={refreshControl}
      ListFooterComponent={footer}
      style={style}
      contentContainerStyle={contentStyle}
    />
  );
}
