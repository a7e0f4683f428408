import { AssistantScreen } from 'halvora-elements/src/assistant/AssistantScreen';
import { LearnScreen } from 'halvora-elements/src/blog/LearnScreen';
import { PostScreen } from 'halvora-elements/src/posts/PostScreen';
import { AVATARS } from '../elements/pictures';
import { AnalyticsScreen } from './analytics/AnalyticsScreen';
import { NewsScreen } from './news/NewsScreen';
import { ScheduleScreen } from './schedule/ScheduleScreen';
import { TrackerScreen } from './today/TrackerScreen';

/** What there is to read, to ask and to look back at. */
export const screens = {
  AssistantScreen: () => <AssistantScreen {...AVATARS} />,
  LearnScreen,
  PostScreen,
  AnalyticsScreen,
  NewsScreen,
  ScheduleScreen,
  TrackerScreen,
};
