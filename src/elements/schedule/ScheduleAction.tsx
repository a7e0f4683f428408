import { SvgNames, ToastTypes, useToasts } from 'halvora-components';
import { usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { useLatest } from 'hooks';
import { NavigationPaths } from '../../pages/paths';
import { QuickAction } from '../head/ElementHead';
import { type Schedulable, ScheduleElementPopup } from './ScheduleElementPopup';

/** Puts a plan or a diet into the diary, from a day on that the user chooses. */
export function ScheduleAction(props: Schedulable) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { showToast } = useToasts();
  const { visible, onOpen, onClose } = usePopupControls();
  const isOpen = useLatest(visible);
  const confirm = (timestamp: number) => {
    showToast({ type: ToastTypes.success, title: t('INFORMATION_UPDATED') });
    if (!isOpen.current) return; // the user did not wait for it
    onClose();
    push(NavigationPaths.schedule, { timestamp: String(timestamp) });
  };
  return (
    <>
      <QuickAction icon={SvgNames.Calendar} label={t('START')} onPress={onOpen} />
      <ScheduleElementPopup {...props} visible={visible} onCancel={onClose} onConfirm={confirm} />
    </>
  );
}
