import type { ConnectionChat, ConnectionPost } from 'documents';
import { getAppConfig } from 'halvora-utils';
import { requestFunction } from 'requests';

const request = <Reply, const M extends 'get' | 'post' | 'put'>(
  prefix: string,
  action: string,
  method: M,
  path: string,
) =>
  requestFunction<{ ok: true } & Reply, M>({
    type: { prefix, action },
    method,
    url: () => `${getAppConfig().values.services.connection.url}api/${path}`,
  });

/** The whole chat with its new answer, or none when the service gives none. */
interface ChatReply {
  readonly chatId: string;
  readonly chat: ConnectionChat | null;
}

const CHAT = 'connection_chat';
const POST = 'connection_post';
export const createConnectionChat = request<ChatReply, 'post'>(CHAT, 'create', 'post', 'chats/');
export const updateConnectionChat = request<ChatReply, 'put'>(CHAT, 'update', 'put', 'chats/:chatId');
export const readConnectionChat = request<{ chat: ConnectionChat }, 'get'>(CHAT, 'read', 'get', 'chats/:chatId');
export const listConnectionPosts = request<{ postList: ConnectionPost[] }, 'get'>(POST, 'list', 'get', 'posts/');
export const readConnectionPost = request<{ post: ConnectionPost }, 'get'>(POST, 'read', 'get', 'posts/:postId');
