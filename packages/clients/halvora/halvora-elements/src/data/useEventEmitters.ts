import { eventListeners } from 'halvora-components';
import { captureError, emitDeviceEvent, onDeviceEvent } from 'halvora-utils';
import { useLatest } from 'hooks';
import { useCallback, useEffect, useSyncExternalStore } from 'react';

/**
 * Calls `handler` whenever the event `eventName` is emitted. Returns `onEvent`, which emits `eventName` unless it gets
 * another name, and `listeners`, the number of components that handle `eventName`.
 */
export function useEventEmitters<Payload = true>(eventName?: string, handler?: (payload: Payload) => void) {
  const listeners = useSyncExternalStore(eventListeners.subscribe, () => eventListeners.count(eventName));
  const latest = useLatest(handler);
  const listening = !!handler;

  useEffect(() => {
    if (!eventName || !listening) return;
    const stop = onDeviceEvent(eventName, (payload: Payload) => latest.current?.(payload));
    eventListeners.add(eventName);
    return () => {
      stop();
      eventListeners.remove(eventName);
    };
  }, [eventName, listening, latest]);

  const onEvent = useCallback(
    (name?: string, payload: unknown = true) => {
      const sent = name ?? eventName;
      if (sent) emitDeviceEvent(sent, payload);
      else captureError(new Error('Event emitter must have an event name'));
    },
    [eventName],
  );

  return { onEvent, listeners };
}
