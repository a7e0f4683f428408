import AsyncStorage from '@react-native-async-storage/async-storage';
import { nowSeconds } from 'core';
import { useDate } from 'halvora-components';
import { captureError } from 'halvora-utils';
import { useCallback, useEffect, useState } from 'react';

/**
 * Stores on the device when an action was last done. `age` is the time since then in seconds: infinite if the action
 * was never done, and `undefined` until the stored time has been read. The clock for this only advances once a minute,
 * so `age` is 0 or negative for up to a minute after the action.
 */
export function useStamp(key: string) {
  const minute = useDate().toUnixInteger();
  const [time, setTime] = useState<number>();

  // Read the stored time again every minute, because other components may have changed it.
  useEffect(() => {
    let wanted = true;
    AsyncStorage.getItem(key).then((text) => {
      if (wanted) setTime(text ? Number.parseInt(text, 10) : Number.NEGATIVE_INFINITY);
    }, captureError);
    return () => {
      wanted = false;
    };
  }, [key, minute]);

  const mark = useCallback(async () => {
    const now = nowSeconds();
    setTime(now);
    await AsyncStorage.setItem(key, String(now));
  }, [key]);

  return { age: time === undefined ? undefined : minute - time, mark };
}
