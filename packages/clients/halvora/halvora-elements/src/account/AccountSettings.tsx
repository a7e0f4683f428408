import { useAuthProviders } from 'halvora-auth';
import {
  Accordion,
  type AccordionElement,
  AccordionItem,
  Button,
  ShadowElevation,
  SvgIcon,
  SvgNames,
  ToastTypes,
  Typography,
  useColors,
  useTheme,
  useToasts,
} from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { captureError, resetAnalyticsData } from 'halvora-utils';
import { useState } from 'react';
import { View } from 'react-native';
import { Broom, Chart, Shield } from '../assets';
import { ConfirmPopup } from '../popups/ConfirmPopup';
import { usePopupControls } from '../popups/usePopupControls';
import { Loading } from '../widgets/Loading';

const PROVIDER_ICONS = [
  ['facebook', SvgNames.AuthFacebook],
  ['google', SvgNames.AuthGoogle],
  ['apple', SvgNames.AuthApple],
  ['password', SvgNames.PasswordLetter],
] as const;

interface AccountSettingsProps {
  user: { id: string };
  onReset: () => Promise<unknown>;
  onFreeze: () => Promise<unknown>;
  onRemove: () => Promise<unknown>;
  onLinking: () => void;
  onSignOut: () => void;
  resetLoading: boolean;
}

export function AccountSettings({
  user,
  onReset,
  onFreeze,
  onRemove,
  onLinking,
  onSignOut,
  resetLoading,
}: AccountSettingsProps) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const colors = useColors();
  const providers = useAuthProviders();
  const analytics = usePopupControls();
  const reset = usePopupControls();
  const removal = usePopupControls();
  const [leaving, setLeaving] = useState(false);
  const [choice, setChoice] = useState('freeze');
  const red = useTheme().inputs.colors.font.error;

  const fail = () => showToast({ type: ToastTypes.error });
  const notify = (title: TextKey, message?: TextKey) =>
    showToast({ type: ToastTypes.info, title: t(title), message: message && t(message) });

  const clearAnalytics = () => {
    analytics.onClose();
    resetAnalyticsData().then(() => notify('ANALYTICAL_DATA_CLEARED'), fail);
  };
  const resetAccount = () => {
    reset.onClose();
    if (!resetLoading) onReset().then(() => notify('YOUR_ACCOUNT_WAS_CLEARED'), fail);
  };
  const leave = async () => {
    removal.onClose();
    if (leaving) return;
    setLeaving(true);
    const freezes = choice === 'freeze';
    try {
      await (freezes ? onFreeze : onRemove)();
      notify(freezes ? 'ACCOUNT_FROZEN_SEE_YOU' : 'ACCOUNT_REMOVED', 'WE_HOPE_TO_SEE_YOU_BACK_WITH_US');
    } catch (error) {
      captureError(error);
      fail();
      setLeaving(false);
    }
  };

  const row = (title: TextKey, icon: SvgNames, onPress: () => void, busy = false): AccordionElement => ({
    title: t(title),
    onPress: busy ? undefined : onPress,
    additional: busy ? <Loading size="small" /> : <SvgIcon name={icon} height={20} color={colors.neutral.n_3.color} />,
  });

  const option = (alias: string, title: TextKey, description: TextKey, icon: SvgNames) => ({
    alias,
    title: t(title),
    description: t(description),
    icon,
    iconColor: alias === choice ? undefined : colors.neutral.n_3.color,
    selected: alias === choice,
  });

  return (
    <View>
      <AccordionItem
        title="ID"
        additional={
          <Typography size="small" role="secondary">
            {user.id}
          </Typography>
        }
      />
      <AccordionItem
        title={t('AUTHORIZATION')}
        additional={
          providers.anonymous ? (
            <Button
              ghost
              size="small"
              bgColor={red}
              fontColor={red}
              iconLeft={SvgNames.Exclamation}
              onPress={onLinking}
            >
              {t('ANONYMOUS')}
            </Button>
          ) : (
            <View style={{ flexDirection: 'row', gap: 8 }}>
              {PROVIDER_ICONS.map(
                ([name, icon]) =>
                  providers[name] && <SvgIcon key={name} name={icon} height={24} color={colors.neutral.n_3.color} />,
              )}
            </View>
          )
        }
      />
      <AccordionItem
        {...row('CLEAR_DATA', SvgNames.DeletePerson, () => undefined)}
        expand
        isLast={providers.anonymous}
        content={
          <Accordion
            shadowElevation={ShadowElevation.NO_ELEVATION}
            style={{ paddingHorizontal: 0 }}
            elements={[
              row('CLEAR_ANALYTICS', SvgNames.PieChart, analytics.onOpen),
              row('RESET_ACCOUNT', SvgNames.SingleResetArrow, reset.onOpen, resetLoading),
              row('DELETE_ACCOUNT', SvgNames.OctagonalDeleteSign, removal.onOpen, leaving),
            ]}
          />
        }
      />
      {!providers.anonymous && (
        <AccordionItem
          title={t('SIGN_OUT')}
          color={red}
          fontWeight="medium"
          textStyle={{ fontSize: 13, textAlign: 'center' }}
          isLast
          onPress={onSignOut}
        />
      )}

      <ConfirmPopup
        Image={Chart}
        title={t('CONFIRM_ACTION')}
        message={t('ANALYTICAL_DATA_UNTIED_ACCOUNT_DEVICE')}
        visible={analytics.visible}
        onCancel={analytics.onClose}
        onConfirm={clearAnalytics}
      />
      <ConfirmPopup
        Image={Broom}
        title={t('CONFIRM_ACTION')}
        message={t('DATA_RELATED_TO_ACC_WILL_BE_REMOVED')}
        visible={reset.visible}
        onCancel={reset.onClose}
        onConfirm={resetAccount}
      />
      <ConfirmPopup
        Image={Shield}
        title={t('CONFIRM_ACTION')}
        visible={removal.visible}
        onCancel={removal.onClose}
        onConfirm={leave}
        onSelectChange={setChoice}
        options={[
          option('freeze', 'FREEZE_ACCOUNT', 'POSSIBLE_RESTORE_LATER', SvgNames.SnowFlake),
          option('remove', 'PERMANENTLY_REMOVE', 'IMPOSSIBLE_TO_REVERT', SvgNames.Trash),
        ]}
      />
    </View>
  );
}
