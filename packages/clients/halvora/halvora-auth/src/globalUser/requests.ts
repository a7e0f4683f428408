import { App } from 'core';
import type { GlobalUser } from 'documents';
import { getAppConfig } from 'halvora-utils';
import { type RequestArguments, requestFunction } from 'requests';

interface UserReply {
  ok: true;
  user: GlobalUser;
}

type Write = 'post' | 'put' | 'delete';

const request = <Reply>(method: Write, action: string, path: string, app: App = App.auth) =>
  requestFunction<Reply, Write>({
    type: { prefix: 'global_user', action },
    method,
    url: () => `${getAppConfig().values.services[app].url}${path}`,
  });

const auth = request<UserReply & { token: string }>('post', 'auth', 'api/users/auth');
const sync = request<UserReply>('post', 'auth_providers_sync', 'api/users/auth/providers/sync');
const validateEmail = request<{ ok: true }>('post', 'validate_email', 'api/validations/email');

/** Opens the account of who is signed in, and tells in which apps it is registered. */
export const authGlobalUser = (requestId?: string) => auth({ body: null }, requestId);
/** Has the account take over how its user can sign in. */
export const authProvidersSync = (requestId?: string) => sync({ body: null }, requestId);
export const updateGlobalUser = request<UserReply>('put', 'update', 'api/users/:userId');
const remove = request<{ ok: true; userId: string }>('delete', 'remove', 'api/users/:userId');
export const removeGlobalUser = (args: RequestArguments<'delete'>, requestId?: string) =>
  remove({ ...args, body: null }, requestId);
/** A token with which the account's user signs in to a service's database app. */
export const appServiceCustomToken = (app: App, requestId?: string) =>
  request<{ ok: true; token?: string }>(
    'post',
    'app_service_custom_token',
    'api/users/auth/tokens/custom',
    app,
  )({ body: null }, requestId);
/** Fails when the service does not take the address. */
export const validateUserEmail = (email: string, requestId?: string) => validateEmail({ body: { email } }, requestId);
