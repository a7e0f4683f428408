import type { DietTrackerUser } from 'documents';
import { type RequestTypeInfo, requestFunction } from 'requests';
import { appConfig } from '../../config';
import { userRequests } from './requestTypes';

type Write = 'post' | 'put' | 'delete';
interface UserReply {
  ok: true;
  user: DietTrackerUser;
}

const request = <Reply = { ok: true }>(type: RequestTypeInfo, method: Write, path = '') =>
  requestFunction<Reply, Write>({ type, method, url: () => `${appConfig.values.app.url}api/users${path}` });

export const registerUser = request<UserReply & { token: string }>(userRequests.register, 'post');
export const updateUser = request<UserReply>(userRequests.update, 'put', '/:userId');
export const resetUser = request(userRequests.reset, 'post', '/reset/:userId');
export const removeUser = request(userRequests.remove, 'delete', '/:userId');
/** "removed" freezes the account, "active" restores it. */
export const updateUserStatus = request(userRequests.status, 'post', '/status/:userId');
