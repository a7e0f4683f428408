import { MAX_BODY_AGE, MIN_BODY_AGE } from 'core';
import { DateInterval, DatePicker, SvgNames, useDate } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { DateTime } from 'luxon';
import { useMemo } from 'react';
import type { QuizStepProps } from '../types';

const USUAL_AGE = 30;

export function BirthStep({ name, value, onFieldChange }: QuizStepProps<number>) {
  const { t } = useTranslate();
  const now = useDate(DateInterval.hour, 'utc', true);
  const { year } = now;
  const [min, max] = useMemo(
    () => [MAX_BODY_AGE, MIN_BODY_AGE].map((age) => DateTime.utc(year - age - 1).endOf('year')) as [DateTime, DateTime],
    [year],
  );
  const selected = value ? DateTime.fromSeconds(value, { zone: 'utc' }) : undefined;
  return (
    <DatePicker
      syncDates
      zone="utc"
      selected={selected}
      initial={now.minus({ years: USUAL_AGE })}
      minimumDate={min}
      maximumDate={max}
      onChange={(date) => onFieldChange({ name, value: Math.floor(date.toSeconds()) })}
      additionalProps={{
        name,
        size: 'large',
        iconLeft: SvgNames.Calendar,
        placeholderText: t('BIRTH_DATE'),
        showPlaceholder: !selected,
        required: true,
        sync: true,
        zone: 'utc',
        min,
        max,
      }}
    />
  );
}
