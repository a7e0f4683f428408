import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import type { ReorderableRowsProps } from './ReorderableRows';

const nothing = () => undefined;

/** The same rows without dragging, for when the library that drags them could not be loaded. */
export function PlainRows({ rowKeys, renderRow, scrollEnabled, contentContainerStyle }: ReorderableRowsProps) {
  return (
    <ScrollView scrollEnabled={scrollEnabled} contentContainerStyle={contentContainerStyle}>
      {rowKeys.map((key, index) => (
        <Fragment key={key}>{renderRow(index, nothing, false)}</Fragment>
      ))}
    </ScrollView>
  );
}
