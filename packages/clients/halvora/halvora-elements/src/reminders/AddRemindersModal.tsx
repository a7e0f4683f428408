import { HOUR_S, MINUTE_S } from 'core';
import {
  Checkbox,
  Clickable,
  DatePicker,
  Divider,
  SvgIcon,
  SvgNames,
  ToastReceiver,
  ToastTypes,
  Typography,
  useArrows,
  useColors,
  usePopupToasts,
  useTheme,
} from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { ModalWrapper, useHistory, useParams } from 'halvora-navigation';
import { captureError } from 'halvora-utils';
import { useIsMounted, useOneAtATime } from 'hooks';
import { DateTime } from 'luxon';
import { Fragment, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AlarmClock } from '../assets';
import { ConfirmRemovePopup } from '../popups/ConfirmPopup';
import { usePopupControls } from '../popups/usePopupControls';
import { ReminderGroups } from './reminders';
import { useReminders } from './useReminders';

const WEEK: readonly TextKey[] = ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY', 'SUNDAY'];

/** Creates a reminder, or edits the one whose id is in the route. */
export function AddRemindersModal() {
  const { reminderId } = useParams<{ reminderId?: string }>().params;
  const { t } = useTranslate();
  const { goBack } = useHistory();
  const { getReminder, addReminder, updateReminder, removeReminder } = useReminders();
  const { popupToastRef, showPopupToast } = usePopupToasts();
  const removal = usePopupControls();
  const run = useOneAtATime();
  const isMounted = useIsMounted();
  const [time, setTime] = useState(0);
  const [days, setDays] = useState<readonly number[]>([1, 3, 5]);

  useEffect(() => {
    if (!reminderId) return;
    const read = async () => {
      const reminder = await getReminder(reminderId);
      if (!reminder) return;
      setTime(reminder.time);
      setDays(reminder.days);
    };
    read().catch(captureError);
  }, [reminderId, getReminder]);

  const changeAndClose = (action: () => Promise<unknown>, failure: TextKey) =>
    run(async () => {
      try {
        await action();
        if (isMounted.current) goBack(); // otherwise the user has closed this screen already
      } catch (error) {
        captureError(error);
        showPopupToast({ type: ToastTypes.error, position: 'top', message: t(failure) });
      }
    });
  const save = async () => {
    const plan = { time, days: [...days] };
    if (!reminderId) return addReminder({ ...plan, group: ReminderGroups.custom });
    const reminder = await getReminder(reminderId);
    if (reminder) await updateReminder(reminderId, reminder.enabled, plan);
  };
  const submit = () => {
    if (days.length) changeAndClose(save, 'SOME_ERROR_HAPPENED');
    else showPopupToast({ type: ToastTypes.warning, position: 'top', message: t('ONE_WEEKDAY_AT_LEAST') });
  };
  const remove = async () => {
    await removal.onCloseAsync();
    await changeAndClose(() => removeReminder(reminderId ?? ''), 'SOMETHING_WENT_WRONG');
  };

  return (
    <ModalWrapper
      title={t(reminderId ? 'EDIT_REMINDER' : 'ADD_REMINDER')}
      withoutClose={!!reminderId}
      leftIcon={reminderId && <BackButton onPress={goBack} />}
      rightIcon={<IconButton label="REMOVE" icon={SvgNames.Trash} onPress={removal.onOpen} />}
      bottomPart={{ text: t('SAVE'), buttonProps: { onPress: submit } }}
    >
      <ToastReceiver target={popupToastRef} />
      <View style={{ alignItems: 'center', gap: 16, paddingVertical: 16 }}>
        <AlarmClock height={110} />
        <Typography variant="h5" fontWeight="bold" align="center">
          {t('CHOOSE_RECEIVE_REMINDER')}
        </Typography>
      </View>
      <DatePicker
        type="time"
        selected={DateTime.fromSeconds(time, { zone: 'utc' })}
        onChange={({ hour, minute }) => setTime(hour * HOUR_S + minute * MINUTE_S)}
        confirmText={t('DONE')}
        cancelText={t('CLOSE')}
        additionalProps={{ label: t('TIME'), description: t('CHANGE_REMINDER_TIME') }}
      />
      <Typography fontWeight="medium" style={{ marginTop: 24, marginBottom: 8 }}>
        {t('REPEAT_WEEKDAY')}
      </Typography>
      <WeekDays days={days} onChange={setDays} />
      <ConfirmRemovePopup
        visible={removal.visible}
        onStatus={removal.onStatus}
        message={t('REMOVE_REMINDER')}
        onConfirm={remove}
        onCancel={removal.onClose}
      />
    </ModalWrapper>
  );
}

function IconButton({ label, icon, onPress }: { label: TextKey; icon: SvgNames; onPress: () => void }) {
  const { t } = useTranslate();
  const color = useColors().neutral.n_4.color;
  return (
    <Clickable aria-label={t(label)} hitSlop={12} onPress={onPress}>
      <SvgIcon name={icon} height={20} color={color} />
    </Clickable>
  );
}

const BackButton = ({ onPress }: { onPress: () => void }) => (
  <IconButton label="BACK" icon={useArrows().caretBack} onPress={onPress} />
);

interface WeekDaysProps {
  days: readonly number[];
  onChange: (days: readonly number[]) => void;
}

function WeekDays({ days, onChange }: WeekDaysProps) {
  const { t } = useTranslate();
  const { base } = useColors();
  const accent = useTheme().links.roles.primary.colors.default;
  return (
    <View style={[styles.card, { backgroundColor: base.b_2.color }]}>
      {WEEK.map((name, index) => {
        const day = index + 1;
        const selected = days.includes(day);
        const flip = () => onChange(selected ? days.filter((other) => other !== day) : [...days, day]);
        return (
          <Fragment key={name}>
            {index > 0 && <Divider type="horizontal" />}
            <Clickable role="checkbox" aria-checked={selected} onPress={flip} style={styles.day}>
              <Typography fontWeight="medium" color={selected ? accent : undefined}>
                {t(name)}
              </Typography>
              <View pointerEvents="none" aria-hidden>
                <Checkbox
                  lazyIcon
                  unresponsive
                  size="small"
                  type="rounded"
                  value={selected}
                  style={!selected && styles.empty}
                />
              </View>
            </Clickable>
          </Fragment>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 16, borderRadius: 16 },
  empty: { backgroundColor: 'transparent' },
  day: { minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
