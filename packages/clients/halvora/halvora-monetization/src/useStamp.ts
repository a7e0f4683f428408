import AsyncStorage from '@react-native-async-storage/async-storage';
import { nowSeconds } from 'core';
import { useDate } from 'halvora-components';
import { captureError } from 'halvora-utils';
import { useCallback, useEffect, useState } from 'react';

/**
 * Keeps on the device when something was done last. `age` says how many seconds ago that was when the current minute began:
 * below 1 if it was in this minute, infinite if it never was, undefined until the device has answered.
 */
export function useStamp(key: string) {
  const minute = useDate().toUnixInteger();
  const [time, setTime] = useState<number>();

  // Read again every minute, as others may have written it.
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
