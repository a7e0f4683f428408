import { useCallback, useMemo } from 'react';
import { useFollowing } from '../hooks/useFollowing';

interface Field<Value> {
  value: Value;
  selected?: boolean;
}

export type SelectableField<Item> = Item & { selected: boolean };

/** Lists with the same key count as the same list: their owner may build them anew for every render. */
const toKey = (items: readonly Field<unknown>[]) =>
  JSON.stringify(items.map(({ value, selected }) => [value, selected]));

const toggleIn = <Value>(values: readonly Value[], value: Value) =>
  values.includes(value) ? values.filter((other) => other !== value) : [...values, value];

/** A single choice among options with a `value`. Without `selected` it starts from the option that is flagged so. */
export function useFields<Value, Item extends Field<Value>>(
  items: readonly Item[],
  onChange?: (value: Value) => void,
  selected?: Value,
) {
  const flagged = items.find((item) => item.selected)?.value;
  const [chosen, choose] = useFollowing(flagged, toKey(items));
  const change = useCallback(
    (value: Value) => {
      choose(value);
      onChange?.(value);
    },
    [choose, onChange],
  );
  return { fields: items, selectedValue: selected ?? chosen, onChange: change };
}

/** Several choices among options with a `value`, starting from those that are flagged as selected. */
export function useMultipleFields<Value, Item extends Field<Value>>(
  items: readonly Item[],
  onChange?: (values: Value[]) => void,
) {
  const flagged = items.filter((item) => item.selected).map((item) => item.value);
  const [selectedValues, choose] = useFollowing(flagged, toKey(items));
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

/** The options, flagged by the owner's selection: the one whose field `valuePath` equals it. */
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

/** The same for several choices: a change adds the value to the owner's list, or takes it out. */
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
