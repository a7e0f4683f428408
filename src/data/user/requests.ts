import type { DietTrackerUser } from 'documents';
import { createRequests } from '../common/requests';

type UserReply = { user: DietTrackerUser };

const { types, post, put, remove } = createRequests('user', 'users');
export const userRequestTypes = types;

export const registerUser = post<UserReply & { token: string }>('register');
export const updateUser = put<UserReply>('update', '/:userId');
export const resetUser = post('reset', '/reset/:userId');
export const removeUser = remove('remove', '/:userId');
/** "removed" freezes the account: the user can then only restore or delete it. "active" restores it. */
export const updateUserStatus = post('status', '/status/:userId');

/** Dispatched when a service refuses the user's token. */
export const USER_AUTH_ERROR = 'USER_AUTH_ERROR';
