import { App } from 'core';
import type { GlobalUser } from 'documents';
import { getAppConfig } from 'halvora-utils';
import { createServiceRequests, type RequestArguments } from 'requests';

interface UserReply {
  user: GlobalUser;
}

const on = (app: App) => createServiceRequests('global_user', () => `${getAppConfig().values.services[app].url}api/`);
const accounts = on(App.auth);
const auth = accounts.post<UserReply & { token: string }>('auth', 'users/auth');
const sync = accounts.post<UserReply>('auth_providers_sync', 'users/auth/providers/sync');
const validateEmail = accounts.post('validate_email', 'validations/email');
const remove = accounts.remove<{ userId: string }>('remove', 'users/:userId');

/** Opens the account of who is signed in, and tells in which apps it is registered. */
export const authGlobalUser = (requestId?: string) => auth({ body: null }, requestId);
/** Has the account take over how its user can sign in. */
export const authProvidersSync = (requestId?: string) => sync({ body: null }, requestId);
export const updateGlobalUser = accounts.put<UserReply>('update', 'users/:userId');
export const removeGlobalUser = (args: RequestArguments<'delete'>, requestId?: string) =>
  remove({ ...args, body: null }, requestId);
/** A token with which the account's user signs in to a service's database app. */
export const appServiceCustomToken = (app: App, args: Pick<RequestArguments<'post'>, 'ignoreStatuses'> = {}) =>
  on(app).post<{ token?: string }>('app_service_custom_token', 'users/auth/tokens/custom')({ ...args, body: null });
/** Fails when the service does not take the address. */
export const validateUserEmail = (email: string, requestId?: string) => validateEmail({ body: { email } }, requestId);
