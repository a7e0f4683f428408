import { useEffect, useState } from 'react';

/** The value as it was once it had stayed unchanged for `ms` milliseconds; the first one comes at once. */
export function useDebounce<T>(value: T, ms = 500): T {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(() => value), ms);
    return () => clearTimeout(timer);
  }, [value, ms]);
  return settled;
}
