import DateTimePicker, { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { DateTime } from 'luxon';
import { useImperativeHandle, useState } from 'react';
import { Platform } from 'react-native';
import { useColorScheme } from '../theme/AppThemeProvider';
import type { DateChooserProps } from './dateChooserTypes';
import { PickerSheet } from './PickerSheet';

/** The native picker: a dialog on Android, a wheel in a bottom sheet on iOS. */
export function DateChooser({ ref, mode, value, min, max, cancelText, confirmText, onChoose }: DateChooserProps) {
  const { colorScheme } = useColorScheme();
  const [wheelDate, setWheelDate] = useState<Date>();

  const options = {
    mode,
    value: wheelDate ?? value.toJSDate(),
    minimumDate: min?.toJSDate(),
    maximumDate: max?.toJSDate(),
    timeZoneName: value.zoneName ?? undefined,
  };
  const choose = (date: Date) => onChoose(DateTime.fromJSDate(date, { zone: value.zone }));

  const open = () => {
    if (Platform.OS !== 'android') return setWheelDate(value.toJSDate());
    DateTimePickerAndroid.open({
      ...options,
      onValueChange: (_, date) => choose(date),
      positiveButton: confirmText ? { label: confirmText } : undefined,
      negativeButton: cancelText ? { label: cancelText } : undefined,
    });
  };
  useImperativeHandle(ref, () => ({ open }));

  if (Platform.OS === 'android') return null;
  const close = () => setWheelDate(undefined);
  return (
    <PickerSheet
      visible={!!wheelDate}
      cancelText={cancelText}
      confirmText={confirmText}
      onCancel={close}
      onConfirm={() => {
        choose(options.value);
        close();
      }}
    >
      <DateTimePicker
        {...options}
        display="spinner"
        themeVariant={colorScheme}
        onValueChange={(_, date) => setWheelDate(date)}
      />
    </PickerSheet>
  );
}
