import { ToastTypes, Typography, useColors, usePopupToasts } from 'halvora-components';
import { Calendar, InputPopup } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { useTargetDay } from '../../data/day/accessors';
import { useDayAttachDiet, useDayAttachPlan } from '../../data/day/writes';
import type { Elements } from '../kinds';
import type { Ancestor } from '../links';
import { getElementPreviewByType } from '../pictures';
import { useElementLangs } from '../texts';

const DAY = 86_400;
const ATTACH = { plan: useDayAttachPlan, diet: useDayAttachDiet };

type Kind = keyof typeof ATTACH;

export type Schedulable = { [K in Kind]: { kind: K; element: Elements[K] } }[Kind] & {
  providerId?: string | null;
  ancestor?: Ancestor;
};

type ScheduleElementPopupProps = Schedulable & {
  visible: boolean;
  onCancel: () => void;
  /** Told the first day, once it is in the diary. */
  onConfirm: (timestamp: number) => void;
};

/** Asks for the day on which a plan is to be followed, or a diet is to begin. */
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
  const { name } = useElementLangs(element);
  const { popupToastRef, showPopupToast } = usePopupToasts();
  const { dayTimestamp } = useTargetDay();
  const [chosen, setChosen] = useState(dayTimestamp);
  const start = Math.max(chosen, dayTimestamp); // midnight may have passed since
  const { action, loading } = ATTACH[kind]();
  const days = kind === 'diet' ? element.plans.plans.length : 1;
  const selected = useMemo(() => Array.from({ length: days }, (_, index) => start + index * DAY), [start, days]);

  const confirm = async () => {
    const reply = await action({
      params: { [`${kind}Id`]: element.id, timestamp: String(start) },
      query: { providerId, ancestorId: ancestor?.id, ancestorType: ancestor?.type },
    });
    if (reply) onConfirm(start);
    else showPopupToast({ type: ToastTypes.error, title: t('SOME_ERROR_HAPPENED') });
  };

  return (
    <InputPopup
      visible={visible}
      title={name}
      imageUrl={element.previewUrl}
      SubImage={element.previewUrl ? undefined : getElementPreviewByType(kind)}
      subImageBg={useColors().primary.p_10.color}
      message={kind === 'diet' ? t('DAYS_$', { days }) : undefined}
      additional={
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
      }
      loading={loading}
      popupToastRef={popupToastRef}
      onCancel={onCancel}
      onConfirm={confirm}
    />
  );
}
