import { DAY_S } from 'core';
import { Typography, useColors } from 'halvora-components';
import { Calendar } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { useDayAttachDiet, useDayAttachPlan, useTargetDay } from '../../data/day/accessors';
import { ElementPopup } from '../ElementPopup';
import type { Elements } from '../kinds';
import { type Ancestor, toAncestorQuery } from '../links';

const ATTACH = { plan: useDayAttachPlan, diet: useDayAttachDiet };

type Kind = keyof typeof ATTACH;

export type Schedulable = { [K in Kind]: { kind: K; element: Elements[K] } }[Kind] & {
  providerId?: string | null;
  ancestor?: Ancestor;
};

type ScheduleElementPopupProps = Schedulable & {
  visible: boolean;
  onCancel: () => void;
  /** Called after the plan or diet was added to the diary, with the timestamp of its first day. */
  onConfirm: (timestamp: number) => void;
};

export function ScheduleElementPopup({
  kind,
  element,
  providerId,
  ancestor,
  visible,
  onCancel,
  onConfirm,
}: ScheduleElementPopupProps) {
  const { t } = useTranslate();
  const { dayTimestamp } = useTargetDay();
  const [chosen, setChosen] = useState(dayTimestamp);
  const start = Math.max(chosen, dayTimestamp); // the chosen day may be over by now
  const { action, loading } = ATTACH[kind]();
  const days = kind === 'diet' ? element.plans.plans.length : 1;
  const selected = useMemo(() => Array.from({ length: days }, (_, index) => start + index * DAY_S), [start, days]);

  const save = () =>
    action({
      params: { [`${kind}Id`]: element.id, timestamp: String(start) },
      query: { providerId, ...toAncestorQuery(ancestor) },
    });

  return (
    <ElementPopup
      kind={kind}
      element={element}
      visible={visible}
      subImageBg={useColors().primary.p_10.color}
      message={kind === 'diet' ? t('DAYS_$', { days }) : undefined}
      loading={loading}
      save={save}
      onConfirm={() => onConfirm(start)}
      onCancel={onCancel}
    >
      <View style={{ gap: 12 }}>
        <Typography fontWeight="heavy">{t('SELECT_DATE')}</Typography>
        <Calendar
          withControls
          type="inline"
          zone="utc"
          sync
          past={false}
          multipleValues
          selectedTimestamps={selected}
          onSelect={([timestamp = start]) => setChosen(timestamp)}
        />
      </View>
    </ElementPopup>
  );
}
