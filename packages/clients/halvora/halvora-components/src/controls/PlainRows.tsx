import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import type { ReorderableRowsProps } from './ReorderableRows';

const nothing = () => undefined;

/** The rows as they are, for who cannot load what drags them. */
export function PlainRows({ rowKeys, renderRow, scrollEnabled, contentContainerStyle }: ReorderableRowsProps) {
  return (
    <ScrollView scrollEnabled={scrollEnabled} contentContainerStyle={contentContainerStyle}>
      {rowKeys.map((key, index) => (
        <Fragment key={key}>{renderRow(index, nothing, false)}</Fragment>
      ))}
    </ScrollView>
  );
}
