import { SpecialScreen as KitSpecialScreen } from 'halvora-elements/src/account/SpecialScreen';
import { RemindersScreen as KitRemindersScreen } from 'halvora-elements/src/reminders/RemindersScreen';
import { useAccount } from '../data/user/accessors';
import { useRemindersScreenProps } from './profile/useRemindersScreenProps';

// The profile and the screens that open from it. Their code is loaded separately, so that the app starts faster.
export { AuthLinkingScreen } from 'halvora-auth/src/screens/AuthLinkingScreen';
export { ChangeLanguageScreen } from 'halvora-elements/src/language/ChangeLanguageScreen';
export { AppsInfoModal } from 'halvora-elements/src/modals/familyInfo';
export { SocialsModal } from 'halvora-elements/src/modals/SocialsModal';
export { AddRemindersModal } from 'halvora-elements/src/reminders/AddRemindersModal';
export { ProfileScreen } from './profile/ProfileScreen';
export const SpecialScreen = () => <KitSpecialScreen {...useAccount()} />;
export const RemindersScreen = () => <KitRemindersScreen {...useRemindersScreenProps()} />;
