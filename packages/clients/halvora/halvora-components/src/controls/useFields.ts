import { useCallback, useMemo } from 'react';
import { useSyncedState } from '../hooks/useSyncedState';

interface Field<Value> {
  value: Value;
  selected?: boolean;
}

export type SelectableField<Item> = Item & { selected: boolean };

/** Identifies a list by its content, because callers may create a new array on every render. */
const toKey = (items: readonly Field<unknown>[]) =>
  JSON.stringify(items.map(({ value, selected }) => [value, selected]));

const toggleIn = <Value>(values: readonly Value[], value: Value) =>
  values.includes(value) ? values.filter((other) => other !== value) : [...values, value];

/**
 * Stores which one of the options is selected, at first the one flagged as `selected`. If the caller passes the
 * argument `selected`, that value is always returned, so the caller has to update it in `onChange`.
 */
export function useFields<Value, Item extends Field<Value>>(
  items: readonly Item[],
  onChange?: (value: Value) => void,
  selected?: Value,
) {
  const flagged = items.find((item) => item.selected)?.value;
  const [chosen, choose] = useSyncedState(flagged, toKey(items));
  const change = useCallback(
    (value: Value) => {
      choose(value);
      onChange?.(value);
    },
    [choose, onChange],
  );
  return { fields: items, selectedValue: selected ?? chosen, onChange: change };
}

/** Stores which of the options are selected, at first those flagged as `selected`. */
export function useMultipleFields<Value, Item extends Field<Value>>(
  items: readonly Item[],
  onChange?: (values: Value[]) => void,
) {
  const flagged = items.filter((item) => item.selected).map((item) => item.value);
  const [selectedValues, choose] = useSyncedState(flagged, toKey(items));
  const change = useCallback(
    (value: Value) => {
      const values = toggleIn(selectedValues, value);
      choose(values);
      onChange?.(values);
    },
    [selectedValues, choose, onChange],
  );
  return { selectedValues, onChange: change };
}

/**
 * Returns the options with a `selected` flag, which is true for the one whose field `valuePath` equals the selected
 * value. The caller has to store that value.
 */
export function useAnyFields<Item extends object, Path extends keyof Item>(
  items: readonly Item[],
  valuePath: Path,
  onChange?: (value: Item[Path]) => void,
  selected?: Item[Path],
) {
  const fields = useMemo(
    () => items.map((item): SelectableField<Item> => ({ ...item, selected: item[valuePath] === selected })),
    [items, valuePath, selected],
  );
  const change = useCallback((value: Item[Path]) => onChange?.(value), [onChange]);
  return { fields, onChange: change };
}

/**
 * Like `useAnyFields`, for a multiple selection: `onChange` receives `values` with the pressed value added or removed.
 */
export function useMultipleAnyFields<Item extends object, Path extends keyof Item>(
  items: readonly Item[],
  valuePath: Path,
  onChange: ((values: Item[Path][]) => void) | undefined,
  values: readonly Item[Path][],
) {
  const fields = useMemo(
    () => items.map((item): SelectableField<Item> => ({ ...item, selected: values.includes(item[valuePath]) })),
    [items, valuePath, values],
  );
  const change = useCallback((value: Item[Path]) => onChange?.(toggleIn(values, value)), [onChange, values]);
  return { fields, onChange: change };
}
