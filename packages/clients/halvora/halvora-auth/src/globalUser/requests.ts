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

/** Returns the account of the signed-in user, with the apps in which it is registered. Creates a missing account. */
export const authGlobalUser = (requestId?: string) => auth({ body: null }, requestId);
/** Updates the account's list of sign-in providers from Firebase Auth. */
export const authProvidersSync = (requestId?: string) => sync({ body: null }, requestId);
export const updateGlobalUser = accounts.put<UserReply>('update', 'users/:userId');
export const removeGlobalUser = (args: RequestArguments<'delete'>, requestId?: string) =>
  remove({ ...args, body: null }, requestId);
/** Requests the custom token that signs the user in to the Firebase app of a service. */
export const appServiceCustomToken = (app: App, args: Pick<RequestArguments<'post'>, 'ignoreStatuses'> = {}) =>
  on(app).post<{ token?: string }>('app_service_custom_token', 'users/auth/tokens/custom')({ ...args, body: null });
/** Rejects if the account service refuses the email address, for example because it is misspelt. */
export const validateUserEmail = (email: string, requestId?: string) => validateEmail({ body: { email } }, requestId);
