import { SvgNames, ToastTypes, useColors, useToasts } from 'halvora-components';
import { QuickActionsBlock, usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { View } from 'react-native';
import { NavigationPaths } from '../../navigation/paths';
import { type Schedulable, ScheduleElementPopup } from './ScheduleElementPopup';

/** Puts a plan or a diet into the diary, from a day on that the user chooses. */
export function ScheduleAction(props: Schedulable) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { showToast } = useToasts();
  const { color } = useColors().actions.primary.default;
  const { visible, onOpen, onClose } = usePopupControls();
  const confirm = (timestamp: number) => {
    showToast({ type: ToastTypes.success, title: t('INFORMATION_UPDATED') });
    onClose();
    push(NavigationPaths.schedule, { timestamp: String(timestamp) });
  };
  return (
    <View style={{ width: '100%' }}>
      <QuickActionsBlock actions={[{ icon: SvgNames.Calendar, name: t('START'), action: onOpen, color }]} />
      <ScheduleElementPopup {...props} visible={visible} onCancel={onClose} onConfirm={confirm} />
    </View>
  );
}
