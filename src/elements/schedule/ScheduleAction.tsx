import { SvgNames, ToastTypes, useToasts } from 'halvora-components';
import { usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { useLatest } from 'hooks';
import { NavigationPaths } from '../../pages/paths';
import { QuickAction } from '../head/ElementHead';
import { type Schedulable, ScheduleElementPopup } from './ScheduleElementPopup';

/** A button that adds a plan or a diet to the diary, starting on a day that the user chooses. */
export function ScheduleAction(props: Schedulable) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { showToast } = useToasts();
  const { visible, onOpen, onClose } = usePopupControls();
  const isOpen = useLatest(visible);
  const confirm = (timestamp: number) => {
    showToast({ type: ToastTypes.success, title: t('INFORMATION_UPDATED') });
    if (!isOpen.current) return; // the user has closed the popup in the meantime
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
