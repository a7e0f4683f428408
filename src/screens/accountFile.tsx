import { AuthLinkingScreen } from 'halvora-auth/src/screens/AuthLinkingScreen';
import { SpecialScreen } from 'halvora-elements/src/account/SpecialScreen';
import { ChangeLanguageScreen } from 'halvora-elements/src/language/ChangeLanguageScreen';
import { AppsInfoModal } from 'halvora-elements/src/modals/familyInfo';
import { SocialsModal } from 'halvora-elements/src/modals/SocialsModal';
import { AddRemindersModal } from 'halvora-elements/src/reminders/AddRemindersModal';
import { RemindersScreen } from 'halvora-elements/src/reminders/RemindersScreen';
import { useAccount } from '../data/user/accessors';
import { ProfileScreen } from './profile/ProfileScreen';
import { useRemindersScreenProps } from './profile/useRemindersScreenProps';

/** What a user sets, and is told of the family's apps. */
export const screens = {
  SpecialScreen: () => <SpecialScreen {...useAccount()} />,
  ProfileScreen,
  RemindersScreen: () => <RemindersScreen {...useRemindersScreenProps()} />,
  AddRemindersModal,
  SocialsModal,
  AuthLinkingScreen,
  AppsInfoModalAuthorized: AppsInfoModal,
  ChangeLanguageScreen,
};
