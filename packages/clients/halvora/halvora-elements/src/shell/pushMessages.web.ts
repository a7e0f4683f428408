import type * as Phone from './pushMessages';

export const listenToPushMessages: typeof Phone.listenToPushMessages = () => () => undefined;
