import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import type { ReorderableRowsProps } from './ReorderableRows';

const noop = () => undefined;

/** Renders the rows without dragging, for when the drag-and-drop library could not be loaded. */
export function PlainRows({ rowKeys, renderRow, scrollEnabled, contentContainerStyle }: ReorderableRowsProps) {
  return (
    <ScrollView scrollEnabled={scrollEnabled} contentContainerStyle={contentContainerStyle}>
      {rowKeys.map((key, index) => (
        <Fragment key={key}>{renderRow(index, noop, false)}</Fragment>
      ))}
    </ScrollView>
  );
}
