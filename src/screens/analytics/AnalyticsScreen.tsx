import { Typography } from 'halvora-components';
import { PRCards, SmartPopup } from 'halvora-elements';
import { ScreenWrapper } from 'halvora-navigation';

/** Keeps the place of the user's figures over time. Nothing leads here yet. */
export const AnalyticsScreen = () => (
  <ScreenWrapper>
    <Typography>AnalyticsScreen</Typography>
    <PRCards />
    <SmartPopup type="feedback" />
  </ScreenWrapper>
);
