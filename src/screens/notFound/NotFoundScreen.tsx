import { ERRORS } from 'core';
import { SIDE_PADDING } from 'halvora-components';
import { InfoElement } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { ScreenWrapper, useHistory } from 'halvora-navigation';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Stands where an address leads nowhere. A link may have opened the app here, and an iPhone has no key that leads back. */
export function NotFoundScreen() {
  const { t } = useTranslate();
  const { goBack } = useHistory();
  return (
    <ScreenWrapper topSpace={useSafeAreaInsets().top + SIDE_PADDING}>
      <InfoElement error={ERRORS.NOT_FOUND} inContent={false} buttonText={t('BACK')} onAction={goBack} />
    </ScreenWrapper>
  );
}
