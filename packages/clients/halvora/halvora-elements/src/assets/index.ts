export { LostConnection } from './LostConnection';
export { default as lottieSplashAnimation } from './lottieSplashAnimation.json';
export { PibboCelebrating } from './PibboCelebrating';
export { PibboCooking } from './PibboCooking';
export { PibboHappy } from './PibboHappy';
export { PibboSearching } from './PibboSearching';
export { PibboSleeping } from './PibboSleeping';
export { PibboThinking } from './PibboThinking';
export { PibboWaving } from './PibboWaving';
export { PibboWorried } from './PibboWorried';
export * from './pictures';
export { TolvekLogo } from './TolvekLogo';
export type { DrawingProps } from './types';

export const splash = require('./splash.png');
