import { noop } from 'core';
import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import type { ReorderableRowsProps } from './ReorderableRows';

/** Replaces `ReorderableRows` if a browser can't download its code, for example offline. Rows can't be dragged then. */
export function PlainRows({ rowKeys, renderRow, scrollEnabled, contentContainerStyle }: ReorderableRowsProps) {
  return (
    <ScrollView scrollEnabled={scrollEnabled} contentContainerStyle={contentContainerStyle}>
      {rowKeys.map((key, index) => (
        <Fragment key={key}>{renderRow(index, noop, false)}</Fragment>
      ))}
    </ScrollView>
  );
}
