import { SignInScreen } from 'halvora-auth/src/screens/SignInScreen';
import { SignResetScreen } from 'halvora-auth/src/screens/SignResetScreen';
import { EcosystemInfoModal } from 'halvora-elements/src/modals/familyInfo';
import { QuizScreen } from 'halvora-elements/src/quiz/QuizScreen';
import { IntroScreen } from './intro/IntroScreen';

/** The way in. */
export const screens = {
  IntroScreen,
  SignInScreen,
  SignResetScreen,
  QuizScreen,
  EcosystemInfoModalAuthorized: EcosystemInfoModal,
  EcosystemInfoModalNotAuthorized: EcosystemInfoModal,
  EcosystemInfoModalCommon: EcosystemInfoModal,
};
