import { useLatest } from 'hooks';
import { useCallback, useEffect, useRef } from 'react';
import { type NativeScrollEvent, View } from 'react-native';

const MIN_INTERVAL_MS = 1000;

type ScrollHandler = (event: Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>) => void;

interface ScrollPaginationProps {
  /** Receives the scroll handler, which the list must call on every scroll event. */
  registerScrollCallback: (handler: ScrollHandler) => void;
  onPaginate: (offset: number) => void;
  /** The number of items per page. */
  limit: number;
  pages: number;
  /** The last page that has been loaded, starting at 1. */
  currentPage: number;
  /** The distance from the end of the list at which the next page is requested, in points. */
  offsetThreshold?: number;
  disabled?: boolean;
}

/** Requests the next page when the user scrolls near the end of the list. Renders nothing visible. */
export function ScrollPagination({
  registerScrollCallback,
  onPaginate,
  limit,
  pages,
  currentPage,
  offsetThreshold = 200,
  disabled = false,
}: ScrollPaginationProps) {
  const lastRequest = useRef(Date.now());
  const latest = useLatest<ScrollHandler>(({ contentOffset, contentSize, layoutMeasurement }) => {
    const left = contentSize.height - layoutMeasurement.height - contentOffset.y;
    if (left > offsetThreshold || disabled || Date.now() - lastRequest.current <= MIN_INTERVAL_MS) return;
    lastRequest.current = Date.now();
    if (pages > currentPage) onPaginate(currentPage * limit);
  });
  const onScroll = useCallback<ScrollHandler>((event) => latest.current(event), [latest]);
  useEffect(() => {
    registerScrollCallback(onScroll);
  }, [registerScrollCallback, onScroll]);

  return <View style={{ width: '100%', height: 1 }} />;
}
