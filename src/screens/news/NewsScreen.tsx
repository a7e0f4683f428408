import { Typography } from 'halvora-components';
import { ScreenWrapper } from 'halvora-navigation';

/** Keeps the place of what is new. Nothing leads here yet. */
export const NewsScreen = () => (
  <ScreenWrapper>
    <Typography>NewsScreen</Typography>
  </ScreenWrapper>
);
