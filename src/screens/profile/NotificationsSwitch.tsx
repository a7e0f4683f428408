import type { DietTrackerUser } from 'documents';
import { ToastTypes, Toggle, useToasts } from 'halvora-components';
import { Bell, ConfirmPopup, useAllowNotifications, usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { captureError } from 'halvora-utils';
import { useState } from 'react';
import { useStoreDispatch } from 'store';
import { updateUser } from '../../data/user/requests';

export function NotificationsSwitch({ user }: { user: DietTrackerUser }) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const dispatch = useStoreDispatch();
  const allow = useAllowNotifications();
  const { visible, onOpen, onClose, onStatus } = usePopupControls();
  const [loading, setLoading] = useState(false);
  const [switchKey, setSwitchKey] = useState(0);
  const { enabled } = user.settings.notifications;

  /** Remounts the switch, so that it shows the saved setting again. */
  const reset = () => setSwitchKey((key) => key + 1);
  const fail = () => {
    reset();
    showToast({ type: ToastTypes.error });
  };

  /** Runs one change at a time. After an error, the switch shows the saved setting again. */
  const run = async (change: () => Promise<unknown>) => {
    if (loading) return;
    setLoading(true);
    try {
      await change();
    } catch (error) {
      captureError(error);
      fail();
    }
    setLoading(false);
  };

  const turnOn = async () => {
    if ((await allow()) !== 'on') reset();
  };
  /** Only saves the setting. `App.tsx` cancels the scheduled notifications when the setting has changed. */
  const turnOff = async () => {
    const body = { settings: { notifications: { enabled: false } } };
    await dispatch(updateUser({ params: { userId: user.id }, body })).catch(fail);
    onClose();
  };

  return (
    <>
      <Toggle
        key={switchKey}
        aria-label={t('NOTIFICATIONS')}
        active={enabled}
        onChange={() => (enabled ? onOpen() : void run(turnOn))}
      />
      <ConfirmPopup
        Image={Bell}
        title={t('CONFIRM_ACTION')}
        message={t('DISABLE_NOTIFICATIONS')}
        visible={visible}
        loading={loading}
        onStatus={onStatus}
        onConfirm={() => void run(turnOff)}
        onCancel={() => {
          reset();
          onClose();
        }}
      />
    </>
  );
}
