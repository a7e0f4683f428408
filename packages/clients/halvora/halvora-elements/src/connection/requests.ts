import type { ConnectionChat, ConnectionPost } from 'documents';
import { getAppConfig } from 'halvora-utils';
import { createServiceRequests } from 'requests';

const on = (prefix: string, collection: string) =>
  createServiceRequests(prefix, () => `${getAppConfig().values.services.connection.url}api/${collection}/`);
const chats = on('connection_chat', 'chats');
const posts = on('connection_post', 'posts');

/** `chat` is the whole chat including the new answer, or null if the assistant has not answered. */
interface ChatReply {
  readonly chatId: string;
  readonly chat: ConnectionChat | null;
}

export const createConnectionChat = chats.post<ChatReply>('create');
export const updateConnectionChat = chats.put<ChatReply>('update', ':chatId');
export const readConnectionChat = chats.get<Pick<ChatReply, 'chat'>>('read', ':chatId');
export const listConnectionPosts = posts.get<{ postList: ConnectionPost[] }>('list');
export const readConnectionPost = posts.get<{ post: ConnectionPost }>('read', ':postId');
