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
  /** Loads the next page. Called once for each length of the list. */
  onNext: () => void;
  /** Load the next page when less than this share of the latest page is left below the screen. */
  onEndReachedThreshold?: number;
  /** The same for pages that are lower than `SMALL_PAGE_HEIGHT`. */
  onSmallEndReachedThreshold?: number;
  /** Set this if new items are added to the previous ones. Otherwise each new array counts as another list. */
  accumulate?: boolean;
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
  refreshControl,
  footer,
  style,
  contentStyle,
}: InfiniteScrollListProps<Item, Extra>) {
  const requested = useRef(NOTHING_REQUESTED);
  useEffect(() => {
    if (!accumulate) requested.current = NOTHING_REQUESTED;
  }, [accumulate, items]);

  const contentHeight = useRef(0);
  const loadNext = () => {
    if (items.length === requested.current.length) return;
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
      data={items}
      keyExtractor={(item) => String(item[keyField])}
      renderItem={({ item }) => <Item item={item} {...(additionalProps as Extra)} />}
      onScroll={onScroll}
      // A page that doesn't fill the screen can't be scrolled, so it only fires these two events.
      onContentSizeChange={(_, height) => {
        contentHeight.current = height;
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
