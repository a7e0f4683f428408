import { type App, enumOf, HalvoraApp, ServiceEmail, ServiceNotification } from 'core';
import { BY_CHANGE, defaultRes, envelopes, shaper, text } from './shape';

export const defaultPostConnectionBFF = {
  id: '',
  app: 'all' as 'all' | App,
  /** None, or the JSON text of a record whose `type` is a `PostActionType`. */
  action: '',
  /** From which age of the account the post shows, in seconds. */
  availableAfter: 0,
  description: '',
  imageUrl: '',
  langs: { description: text, imageUrl: text, shortDescription: text },
  likes: 0,
  shortDescription: '',
  createdAt: 0,
  updatedAt: 0,
  public: false,
};
export type ConnectionPost = typeof defaultPostConnectionBFF;

export const preparePostConnectionBFF = shaper(defaultPostConnectionBFF);
export const {
  create: createPostConnectionBFF,
  read: readPostConnectionBFF,
  update: updatePostConnectionBFF,
  list: listPostConnectionBFF,
  remove: removePostConnectionBFF,
} = envelopes('post', preparePostConnectionBFF);
export const defaultResPostConnectionBFF = defaultRes;

export interface ConnectionChatMessage {
  id: string;
  role: 'user' | 'assistant';
  text: string;
  timestamp: number;
}

/** A chat with the assistant, the newest message first. */
export const defaultChatConnectionBFF = { id: '', messages: [] as ConnectionChatMessage[] };
export type ConnectionChat = typeof defaultChatConnectionBFF;

export const prepareChatConnectionBFF = shaper(defaultChatConnectionBFF);
export const { read: readChatConnectionBFF } = envelopes('chat', prepareChatConnectionBFF);

/** `runId` names the work on the answer, which `completed` says is done. */
export const createChatConnectionBFF = (chatId: string, runId: string, completed: boolean, chat?: object | null) => ({
  ok: true,
  chatId,
  runId,
  chat: chat ? prepareChatConnectionBFF(chat) : null,
  completed,
});
export const updateChatConnectionBFF = createChatConnectionBFF;
export const checkChatConnectionBFF = (completed: boolean, chat?: object | null) => ({
  ok: true,
  chat: chat ? prepareChatConnectionBFF(chat) : null,
  completed,
});

export const ConnectionPostListReqQueryOrderBy = enumOf('createdAt', 'updatedAt', 'availableAfter');
export const ConnectionChatListReqQueryOrderBy = enumOf('weekTimestamp');

const messageDefaults = <T>(type: T) => ({
  id: '',
  app: HalvoraApp.dietTracker as HalvoraApp,
  data: '',
  type,
  userId: '',
  sent: false,
  /** When it is due. */
  timestamp: 0,
  createdAt: 0,
  updatedAt: 0,
});

export const defaultNotificationConnectionBFF = messageDefaults(ServiceNotification.welcome as ServiceNotification);
export type ConnectionNotification = typeof defaultNotificationConnectionBFF;
export const prepareNotificationConnectionBFF = shaper(defaultNotificationConnectionBFF);
export const {
  create: createNotificationConnectionBFF,
  update: updateNotificationConnectionBFF,
  list: listNotificationConnectionBFF,
  remove: removeNotificationConnectionBFF,
} = envelopes('notification', prepareNotificationConnectionBFF);
export const defaultResNotificationConnectionBFF = defaultRes;

export const defaultEmailConnectionBFF = messageDefaults(ServiceEmail.welcome as ServiceEmail);
export type ConnectionEmail = typeof defaultEmailConnectionBFF;
export const prepareEmailConnectionBFF = shaper(defaultEmailConnectionBFF);
export const {
  create: createEmailConnectionBFF,
  update: updateEmailConnectionBFF,
  list: listEmailConnectionBFF,
  remove: removeEmailConnectionBFF,
} = envelopes('email', prepareEmailConnectionBFF);
export const defaultResEmailConnectionBFF = defaultRes;

export const ConnectionNotificationListReqQueryOrderBy = enumOf(...BY_CHANGE, 'timestamp');
export const ConnectionEmailListReqQueryOrderBy = ConnectionNotificationListReqQueryOrderBy;
