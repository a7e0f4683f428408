import AsyncStorage from '@react-native-async-storage/async-storage';
import { nowSeconds } from 'core';
import { useDate } from 'halvora-components';
import { captureError } from 'halvora-utils';
import { useCallback, useEffect, useState } from 'react';

/**
 * When something was done last, kept on the device. `age` tells how long ago that was when the minute began, in
 * seconds: endless if it never was, below 1 until the next minute, and nothing until the device has answered.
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
