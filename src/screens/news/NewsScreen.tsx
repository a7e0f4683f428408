import { Typography } from 'halvora-components';
import { ScreenWrapper } from 'halvora-navigation';

/** A placeholder for the app's news. Nothing links to it yet. */
export const NewsScreen = () => (
  <ScreenWrapper>
    <Typography>NewsScreen</Typography>
  </ScreenWrapper>
);
