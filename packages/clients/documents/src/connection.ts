import { type App, enumOf, HalvoraApp, ServiceEmail, ServiceNotification } from 'core';
import { COMMON_SORT_FIELDS, createNormalizer, defaultRes, envelopes, text } from './shape';

export const defaultPostConnectionBFF = {
  id: '',
  app: 'all' as 'all' | App,
  /** Empty, or a JSON object whose `type` is a `PostActionType`. */
  action: '',
  /** The minimum age of the user's account, in seconds. Newer users don't see the post yet. */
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

export const preparePostConnectionBFF = createNormalizer(defaultPostConnectionBFF);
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

/** A chat with the assistant. The newest message comes first. */
export const defaultChatConnectionBFF = { id: '', messages: [] as ConnectionChatMessage[] };
export type ConnectionChat = typeof defaultChatConnectionBFF;

export const prepareChatConnectionBFF = createNormalizer(defaultChatConnectionBFF);
export const { read: readChatConnectionBFF } = envelopes('chat', prepareChatConnectionBFF);

/** `runId` identifies the assistant's work on an answer, `completed` tells whether the answer is ready. */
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
  /** When to send the notification or email, as a Unix time in seconds. */
  timestamp: 0,
  createdAt: 0,
  updatedAt: 0,
});

export const defaultNotificationConnectionBFF = messageDefaults(ServiceNotification.welcome as ServiceNotification);
export type ConnectionNotification = typeof defaultNotificationConnectionBFF;
export const prepareNotificationConnectionBFF = createNormalizer(defaultNotificationConnectionBFF);
export const {
  create: createNotificationConnectionBFF,
  update: updateNotificationConnectionBFF,
  list: listNotificationConnectionBFF,
  remove: removeNotificationConnectionBFF,
} = envelopes('notification', prepareNotificationConnectionBFF);
export const defaultResNotificationConnectionBFF = defaultRes;

export const defaultEmailConnectionBFF = messageDefaults(ServiceEmail.welcome as ServiceEmail);
export type ConnectionEmail = typeof defaultEmailConnectionBFF;
export const prepareEmailConnectionBFF = createNormalizer(defaultEmailConnectionBFF);
export const {
  create: createEmailConnectionBFF,
  update: updateEmailConnectionBFF,
  list: listEmailConnectionBFF,
  remove: removeEmailConnectionBFF,
} = envelopes('email', prepareEmailConnectionBFF);
export const defaultResEmailConnectionBFF = defaultRes;

export const ConnectionNotificationListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS, 'timestamp');
export const ConnectionEmailListReqQueryOrderBy = ConnectionNotificationListReqQueryOrderBy;
