import { useLatest } from 'hooks';
import { useCallback, useEffect, useRef } from 'react';
import { type NativeScrollEvent, View } from 'react-native';

/** The least time between two requests. */
const PAUSE_MS = 1000;

type ScrollHandler = (event: Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>) => void;

interface ScrollPaginationProps {
  /** Hands the handler to the list, which calls it whenever it is scrolled. */
  registerScrollCallback: (handler: ScrollHandler) => void;
  /** Given the offset of the next page. */
  onPaginate: (offset: number) => void;
  /** The items of one page. */
  limit: number;
  pages: number;
  /** The page loaded last, from 1. */
  currentPage: number;
  /** How far from its end the list asks for more. */
  offsetThreshold?: number;
  /** Asks for nothing, as while a page is loading. */
  disabled?: boolean;
}

/** Unseen below a list, it asks for the next page when the list is nearly scrolled to its end. */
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
    if (left > offsetThreshold || disabled || Date.now() - lastRequest.current <= PAUSE_MS) return;
    lastRequest.current = Date.now();
    if (pages > currentPage) onPaginate(currentPage * limit);
  });
  const onScroll = useCallback<ScrollHandler>((event) => latest.current(event), [latest]);
  useEffect(() => {
    registerScrollCallback(onScroll);
  }, [registerScrollCallback, onScroll]);

  return <View style={{ width: '100%', height: 1 }} />;
}
