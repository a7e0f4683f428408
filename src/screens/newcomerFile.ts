// The onboarding and sign-in screens. Their code is loaded separately, so that the app starts faster.
export { SignInScreen } from 'halvora-auth/src/screens/SignInScreen';
export { SignResetScreen } from 'halvora-auth/src/screens/SignResetScreen';
export { EcosystemInfoModal } from 'halvora-elements/src/modals/familyInfo';
export { QuizScreen } from 'halvora-elements/src/quiz/QuizScreen';
export { IntroScreen } from './intro/IntroScreen';
