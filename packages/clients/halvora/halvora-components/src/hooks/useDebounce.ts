import { useEffect, useState } from 'react';

/** Returns the value once it has not changed for `ms` milliseconds. The initial value is returned immediately. */
export function useDebounce<T>(value: T, ms = 500): T {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), ms);
    return () => clearTimeout(timer);
  }, [value, ms]);
  return settled;
}
