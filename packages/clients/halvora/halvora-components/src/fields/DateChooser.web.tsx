import { DateTime } from 'luxon';
import { useImperativeHandle, useRef, useState } from 'react';
import { weightToFont } from '../text/fonts';
import { useColorScheme } from '../theme/AppThemeProvider';
import type { DateChooserProps } from './dateChooserTypes';
import { useFieldLook } from './useFieldLook';

const FORMATS = { date: 'yyyy-MM-dd', time: 'HH:mm' };
/** Browsers on iOS, identified by this CSS property, open the picker only on focus: their `showPicker` does nothing. */
const OPENS_BY_FOCUS = CSS.supports('-webkit-touch-callout', 'none');

/**
 * The browser's own picker, opened from an invisible input on top of the visible field. Some browsers have no picker
 * for times, so while a time is edited, the input is visible and accepts typing.
 */
export function DateChooser({ ref, mode, value, min, max, onChoose }: DateChooserProps) {
  const input = useRef<HTMLInputElement>(null);
  const [typing, setTyping] = useState(false);
  const { box, text, textColor } = useFieldLook({ size: 'default', kind: 'default', active: true });
  const { colorScheme } = useColorScheme();

  const format = FORMATS[mode];
  const isDate = mode === 'date';
  const open = () => {
    setTyping(!isDate); // Safari fires no focus event when a script focuses this input
    if (!isDate || OPENS_BY_FOCUS) input.current?.focus();
    if (!OPENS_BY_FOCUS) input.current?.showPicker();
  };
  useImperativeHandle(ref, () => ({ open }));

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
      onFocus={() => setTyping(!isDate)}
      onBlur={() => setTyping(false)}
      tabIndex={-1}
      aria-hidden={!typing}
      style={{
        ...box,
        position: 'absolute',
        inset: 0,
        boxSizing: 'border-box',
        padding: '0 14px',
        borderStyle: 'solid',
        outline: 'none',
        color: textColor,
        fontSize: text.size,
        fontFamily: weightToFont('regular'),
        colorScheme,
        ...(!typing && { opacity: 0, pointerEvents: 'none' }),
      }}
    />
  );
}
