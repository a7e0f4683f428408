const prefix = 'user';

/** The requests on the app user, by what they do. */
export const userRequests = {
  register: { prefix, action: 'register' },
  update: { prefix, action: 'update' },
  reset: { prefix, action: 'reset' },
  remove: { prefix, action: 'remove' },
  status: { prefix, action: 'status' },
};

/** Tells that a service no longer takes the user's token. */
export const USER_AUTH_ERROR = 'USER_AUTH_ERROR';
