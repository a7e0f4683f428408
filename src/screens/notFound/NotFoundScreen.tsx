import { ERRORS } from 'core';
import { InfoElement } from 'halvora-elements';
import { ScreenWrapper } from 'halvora-navigation';

/** Stands where an address leads nowhere. */
export const NotFoundScreen = () => (
  <ScreenWrapper>
    <InfoElement error={ERRORS.NOT_FOUND} inContent={false} />
  </ScreenWrapper>
);
