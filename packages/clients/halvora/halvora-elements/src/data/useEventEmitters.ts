import { ElementsContext } from 'halvora-components';
import { captureError, emitDeviceEvent, onDeviceEvent } from 'halvora-utils';
import { useLatest } from 'hooks';
import { useCallback, useContext, useEffect } from 'react';

/**
 * Calls `handler` whenever the event `eventName` is emitted. Returns `onEvent`, which emits `eventName` unless it gets
 * another name, and `listeners`, the number of components that handle `eventName`.
 */
export function useEventEmitters<Payload = true>(eventName?: string, handler?: (payload: Payload) => void) {
  const { eventEmitterListeners, addEventEmitterListener, removeEventEmitterListener } = useContext(ElementsContext);
  const latest = useLatest(handler);
  const listening = !!handler;

  useEffect(() => {
    if (!eventName || !listening) return;
    const stop = onDeviceEvent(eventName, (payload: Payload) => latest.current?.(payload));
    addEventEmitterListener(eventName);
    return () => {
      stop();
      removeEventEmitterListener(eventName);
    };
  }, [eventName, listening, latest, addEventEmitterListener, removeEventEmitterListener]);

  const onEvent = useCallback(
    (name?: string, payload: unknown = true) => {
      const sent = name ?? eventName;
      if (sent) emitDeviceEvent(sent, payload);
      else captureError(new Error('Event emitter must have an event name'));
    },
    [eventName],
  );

  return { onEvent, listeners: (eventName && eventEmitterListeners[eventName]?.length) || 0 };
}
