import { Typography } from 'halvora-components';
import { PRCards, SmartPopup } from 'halvora-elements';
import { ScreenWrapper } from 'halvora-navigation';

/** A placeholder for the user's statistics over time. Nothing links to it yet. */
export const AnalyticsScreen = () => (
  <ScreenWrapper>
    <Typography>AnalyticsScreen</Typography>
    <PRCards />
    <SmartPopup type="feedback" />
  </ScreenWrapper>
);
