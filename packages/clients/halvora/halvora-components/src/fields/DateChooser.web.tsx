import { DateTime } from 'luxon';
import { useImperativeHandle, useRef } from 'react';
import { useColorScheme } from '../theme/AppThemeProvider';
import type { DateChooserProps } from './dateChooserTypes';

const FORMATS = { date: 'yyyy-MM-dd', time: 'HH:mm' };

/** The browser's own chooser, of a field that lies unseen over the visible one. */
export function DateChooser({ ref, mode, value, min, max, onChoose }: DateChooserProps) {
  const input = useRef<HTMLInputElement>(null);
  useImperativeHandle(ref, () => ({ open: () => input.current?.showPicker() }), []);

  const format = FORMATS[mode];
  const isDate = mode === 'date';
  return (
    <input
      ref={input}
      type={mode}
      value={value.toFormat(format)}
      min={isDate ? min?.toFormat(format) : undefined}
      max={isDate ? max?.toFormat(format) : undefined}
      onChange={({ target }) => {
        const date = DateTime.fromFormat(target.value, format, { zone: value.zone });
        if (date.isValid) onChoose(date);
      }}
      tabIndex={-1}
      aria-hidden
      style={{
        position: 'absolute',
        inset: 0,
        opacity: 0,
        pointerEvents: 'none',
        colorScheme: useColorScheme().colorScheme,
      }}
    />
  );
}
