import { AssistantScreen as KitAssistantScreen } from 'halvora-elements/src/assistant/AssistantScreen';
import { AVATARS } from '../elements/pictures';

// The assistant, the articles and the user's history. Their code is loaded separately, so that the app starts faster.
export { LearnScreen } from 'halvora-elements/src/blog/LearnScreen';
export { PostScreen } from 'halvora-elements/src/posts/PostScreen';
export { AnalyticsScreen } from './analytics/AnalyticsScreen';
export { NewsScreen } from './news/NewsScreen';
export { ScheduleScreen } from './schedule/ScheduleScreen';
export { TrackerScreen } from './today/TrackerScreen';
export const AssistantScreen = () => <KitAssistantScreen {...AVATARS} />;
