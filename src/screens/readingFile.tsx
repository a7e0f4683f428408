import { AssistantScreen as KitAssistantScreen } from 'halvora-elements/src/assistant/AssistantScreen';
import { AVATARS } from '../elements/pictures';

// What there is to read, to ask and to look back at.
export { LearnScreen } from 'halvora-elements/src/blog/LearnScreen';
export { PostScreen } from 'halvora-elements/src/posts/PostScreen';
export { AnalyticsScreen } from './analytics/AnalyticsScreen';
export { NewsScreen } from './news/NewsScreen';
export { ScheduleScreen } from './schedule/ScheduleScreen';
export { TrackerScreen } from './today/TrackerScreen';
export const AssistantScreen = () => <KitAssistantScreen {...AVATARS} />;
