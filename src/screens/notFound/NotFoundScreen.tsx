import { ERRORS } from 'core';
import { SIDE_PADDING } from 'halvora-components';
import { InfoElement } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { ScreenWrapper, useHistory } from 'halvora-navigation';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * Shown for unknown paths. It needs a back button of its own: a link may have opened the app here, and iPhones have no
 * system button for that.
 */
export function NotFoundScreen() {
  const { t } = useTranslate();
  const { goBack } = useHistory();
  return (
    <ScreenWrapper topSpace={useSafeAreaInsets().top + SIDE_PADDING}>
      <InfoElement error={ERRORS.NOT_FOUND} inContent={false} buttonText={t('BACK')} onAction={goBack} />
    </ScreenWrapper>
  );
}
