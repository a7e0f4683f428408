import { createQueue, HOUR_S } from 'core';
import {
  Accordion,
  AccordionItem,
  Button,
  Clickable,
  type DrawingProps,
  Shadow,
  Skeleton,
  type StyleFactoryInput,
  SvgNames,
  Toggle,
  Typography,
  useAppUser,
  useStyles,
  useTheme,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, ScreenWrapper, useHistory } from 'halvora-navigation';
import { captureError } from 'halvora-utils';
import { useOneAtATime } from 'hooks';
import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Bell, PibboSleeping } from '../assets';
import { useEventEmitters } from '../data/useEventEmitters';
import { EMITTER_ADD_REMINDER } from '../utils/deviceEvents';
import { InfoElement } from '../widgets/InfoElement';
import { SectionHeader } from '../widgets/SectionHeader';
import { EVERY_DAY, type Reminder } from './reminders';
import { useAllowNotifications } from './useAllowNotifications';
import { useReminders } from './useReminders';
import { useReminderTimes } from './useReminderTimes';
import { type SystemReminder, useSystemReminders } from './useSystemReminders';

/** A built-in reminder, which comes every day at the same hour. */
export interface AppReminder {
  readonly id: string;
  readonly title: string;
  readonly Icon: ComponentType<DrawingProps>;
  readonly hour: number;
}

export interface RemindersScreenProps {
  readonly appReminders: readonly AppReminder[];
  /** Which of the `appReminders` are on by default. */
  readonly appSystemReminders: readonly SystemReminder[];
}

export function RemindersScreen(props: RemindersScreenProps) {
  const { t } = useTranslate();
  const isNotified = !!useAppUser()?.settings.notifications.enabled;
  const { push } = useHistory();
  const add = () => push(HalvoraNavigationPaths.modalsRemindersAdd);
  useEventEmitters(EMITTER_ADD_REMINDER, add);
  if (!isNotified) return <NoReminders />;
  return (
    <ScreenWrapper>
      <SectionHeader title={t('CUSTOM')} />
      <OwnReminders onAdd={add} />
      <SectionHeader title={t('REMINDERS')} style={{ marginTop: 32 }} />
      <AppReminders {...props} />
      <Typography size="small" role="tertiary" align="center" style={{ marginTop: 16 }}>
        {t('REMINDER_NOTIFICATION')}
      </Typography>
    </ScreenWrapper>
  );
}

/** Shown instead of the reminders while notifications are off. */
function NoReminders() {
  const { t } = useTranslate();
  const allow = useAllowNotifications();
  const run = useOneAtATime();
  return (
    <ScreenWrapper>
      <InfoElement
        Image={PibboSleeping}
        title={t('YOU_CANNOT_CREATE_REMINDERS')}
        text={t('TO_SET_REMINDER')}
        buttonText={t('ENABLE_NOTIFICATIONS')}
        onAction={() => void run(allow)}
      />
    </ScreenWrapper>
  );
}

function OwnReminders({ onAdd }: { onAdd: () => void }) {
  const { t } = useTranslate();
  const card = useStyles(createCard);
  const { reminders, updateReminder } = useReminders();
  if (!reminders) return <Skeleton height={65} radius={20} />;
  if (!reminders.length)
    return (
      <Shadow style={card}>
        <Clickable onPress={onAdd} style={styles.empty}>
          <Bell height={40} />
          <Typography fontWeight="medium" style={styles.text}>
            {t('DONT_HAVE_CUSTOM_REMINDERS')}
          </Typography>
        </Clickable>
        <Button
          type="round"
          size="small"
          aria-label={t('ADD')}
          iconLeft={SvgNames.Plus}
          iconSize={14}
          onPress={onAdd}
        />
      </Shadow>
    );
  return (
    <Accordion
      additional={reminders.map((reminder, index) => (
        <OwnReminder
          key={reminder.id}
          reminder={reminder}
          isLast={index === reminders.length - 1}
          onSwitch={(enabled) => void updateReminder(reminder.id, enabled).catch(captureError)}
        />
      ))}
    />
  );
}

interface OwnReminderProps {
  reminder: Reminder;
  isLast: boolean;
  onSwitch: (enabled: boolean) => void;
}

/** Makes the description larger than usual, since it says when the reminder comes. */
function useDescriptionLook() {
  const descFontColor = useTheme().fonts.roles.tertiary.colors.default;
  return { descFontColor, descFontSize: 13 };
}

function OwnReminder({ reminder, isLast, onSwitch }: OwnReminderProps) {
  const description = useDescriptionLook();
  const { push } = useHistory();
  const { time, week } = useReminderTimes()(reminder);
  return (
    <AccordionItem
      title={time}
      desc={week}
      {...description}
      isLast={isLast}
      control={<Toggle aria-label={`${time}, ${week}`} active={reminder.enabled} onChange={onSwitch} />}
      onPress={() => push(HalvoraNavigationPaths.modalsRemindersAdd, { reminderId: reminder.id })}
    />
  );
}

function AppReminders({ appReminders, appSystemReminders }: RemindersScreenProps) {
  const format = useReminderTimes();
  const description = useDescriptionLook();
  const { getReminders, addReminder, removeReminders } = useReminders();
  const { reminders, toggleSystemReminder, isSystemReminderEnabled } = useSystemReminders(appSystemReminders);
  const [inTurn] = useState(createQueue);

  // Schedule the reminders whose switches are on, including those that are on by default, and remove the others.
  useEffect(() => {
    if (!reminders) return;
    const follow = async () => {
      for (const { id, hour } of appReminders) {
        const isOn = reminders.some((reminder) => reminder.id === id && reminder.enabled);
        const exists = (await getReminders({ group: id })).length > 0;
        if (isOn && !exists) await addReminder({ days: [...EVERY_DAY], time: hour * HOUR_S, group: id });
        if (!isOn && exists) await removeReminders({ group: id });
      }
    };
    inTurn(follow).catch(captureError);
  }, [reminders, appReminders, getReminders, addReminder, removeReminders, inTurn]);

  if (!reminders) return <Skeleton height={195} radius={20} />;
  return (
    <Accordion
      elements={appReminders.map(({ id, title, Icon, hour }) => ({
        title,
        icon: Icon,
        desc: format({ days: EVERY_DAY, time: hour * HOUR_S }).time,
        ...description,
        additional: (
          <Toggle
            aria-label={title}
            active={isSystemReminderEnabled(id)}
            onChange={(enabled) => void toggleSystemReminder(id, enabled).catch(captureError)}
          />
        ),
      }))}
    />
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
  text: { flex: 1 },
});

const createCard = ({ colors }: StyleFactoryInput) =>
  ({
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 20,
    backgroundColor: colors.base.b_2.color,
  }) as const;
