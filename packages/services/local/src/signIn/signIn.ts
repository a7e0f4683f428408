import type { Store } from '../documents/store.js';
import { createId, now, refuse, TOKEN_SECONDS, Tokens } from './tokens.js';
import { isCorrectPassword, type User, Users } from './users.js';

interface Session {
  readonly uid: string;
  readonly provider: string;
  /** When the user signed in, in seconds. */
  readonly since: number;
}
interface IdToken {
  readonly sub: string;
  readonly auth_time: number;
}
interface MailCode {
  readonly uid: string;
  readonly email: string;
  readonly password?: string;
}
export interface Mail {
  readonly project: string;
  readonly type: string;
  readonly email: string;
  readonly code: string;
}

type Body = Readonly<Record<string, unknown>>;
interface Caller {
  readonly project: string;
  readonly users: Users;
  /** The signed-in user, if the request has an ID token. */
  readonly me?: Session;
}

/** Users can change their email address or password only this long after signing in. */
const RECENT_SECONDS = 5 * 60;

/** Returns a part of the password's salt. Mailed codes contain it, so that a changed password makes them invalid. */
const getStamp = ({ password }: User) => password?.slice(0, 8);

/** The REST API of Firebase Auth, for all projects. The API key of a request is the id of the project. */
export class SignIn {
  private readonly tokens: Tokens;
  readonly mails: Mail[] = [];

  constructor(
    private readonly store: Store,
    private readonly onMail?: (mail: Mail) => void,
  ) {
    this.tokens = new Tokens(store);
  }

  getUsers(project: string) {
    return new Users(this.store, project);
  }

  /** Returns the user of an ID token. Throws if the token is not valid for the project. */
  verify(project: string, token: unknown): Session {
    const { sub, auth_time } = this.tokens.verifyToken<IdToken>(token, 'id', project, 'INVALID_ID_TOKEN');
    if (auth_time < this.getUsers(project).get(sub).validSince) refuse('TOKEN_EXPIRED');
    return { uid: sub, provider: 'password', since: auth_time };
  }

  /** Creates a custom token, with which the app signs the user in to the Firebase project of a service. */
  createCustomToken(project: string, uid: string) {
    return this.tokens.sign('custom', { aud: project, uid, exp: now() + TOKEN_SECONDS });
  }

  private getTokens(project: string, { uid, provider, since }: Session) {
    const user = this.getUsers(project).get(uid);
    const identities = Object.fromEntries(user.providers.map(({ providerId, rawId }) => [providerId, [rawId]]));
    const idToken = this.tokens.sign('id', {
      iss: 'local',
      aud: project,
      sub: uid,
      user_id: uid,
      iat: now(),
      exp: now() + TOKEN_SECONDS,
      auth_time: since,
      email: user.email,
      email_verified: user.email ? !!user.emailVerified : undefined,
      name: user.displayName,
      picture: user.photoUrl,
      firebase: { sign_in_provider: provider, identities },
    });
    const refreshToken = this.tokens.sign('refresh', { aud: project, uid, provider, since });
    return { idToken, refreshToken, expiresIn: String(TOKEN_SECONDS), localId: uid };
  }

  private startSession({ project, users }: Caller, uid: string, provider: string) {
    users.save(uid, { lastLoginAt: Date.now() });
    return this.getTokens(project, { uid, provider, since: now() });
  }

  /** Handles a request to a method such as "accounts:signUp". */
  call(project: string, method: string, body: Body): object {
    const me = body.idToken === undefined ? undefined : this.verify(project, body.idToken);
    const handle = this.methods[method] ?? refuse('OPERATION_NOT_ALLOWED');
    return handle({ project, users: this.getUsers(project), me }, body);
  }

  refresh(project: string, body: URLSearchParams): object {
    const token = body.get('refresh_token');
    const session = this.tokens.verifyToken<Session>(token, 'refresh', project, 'INVALID_REFRESH_TOKEN');
    if (session.since < this.getUsers(project).get(session.uid).validSince) refuse('TOKEN_EXPIRED');
    const { idToken, refreshToken, expiresIn } = this.getTokens(project, session);
    return {
      access_token: idToken,
      id_token: idToken,
      refresh_token: refreshToken,
      expires_in: expiresIn,
      token_type: 'Bearer',
      user_id: session.uid,
      project_id: project,
    };
  }

  private readonly methods: Readonly<Record<string, (caller: Caller, body: Body) => object>> = {
    /** Creates a user. If a user is signed in, adds an email address and a password to that user instead. */
    'accounts:signUp': (caller, { email, password }) => {
      const { users, me } = caller;
      if (me && !email) refuse('MISSING_EMAIL');
      const uid = me?.uid ?? createId();
      if (email) users.setEmailAndPassword(uid, email, password);
      return { ...this.startSession(caller, uid, email ? 'password' : 'anonymous'), email };
    },

    'accounts:signInWithPassword': (caller, { email, password }) => {
      const uid = caller.users.findByEmail(email) ?? refuse('EMAIL_NOT_FOUND');
      const user = caller.users.get(uid);
      if (!isCorrectPassword(user, password)) refuse('INVALID_PASSWORD');
      return { ...this.startSession(caller, uid, 'password'), email: user.email, registered: true };
    },

    'accounts:signInWithCustomToken': (caller, { token }) => {
      const { uid } = this.tokens.verifyToken<{ uid: string }>(token, 'custom', caller.project, 'INVALID_CUSTOM_TOKEN');
      const isNewUser = !caller.users.find(uid);
      return { ...this.startSession(caller, uid, 'custom'), isNewUser };
    },

    'accounts:signInWithIdp': (caller, { postBody, autoCreate }) => {
      const { users, me } = caller;
      const { providerId, claims, token } = readIdentity(String(postBody));
      const rawId = String(claims.sub);
      const email = claims.email?.toLowerCase();
      const owner = users.findId(({ providers }) =>
        providers.some((provider) => provider.providerId === providerId && provider.rawId === rawId),
      );
      const emailOwner = email && users.findByEmail(email);
      if (me && owner && owner !== me.uid) refuse('FEDERATED_USER_ID_ALREADY_LINKED');
      if (me && emailOwner && emailOwner !== me.uid) refuse('EMAIL_EXISTS');
      // An existing user has this email address, and has to sign in with another provider before linking this one.
      if (!me && !owner && emailOwner)
        return {
          needConfirmation: true,
          email,
          verifiedProvider: users.get(emailOwner).providers.map((p) => p.providerId),
        };
      const uid = me?.uid ?? owner ?? createId();
      const user = users.find(uid);
      if (!user && autoCreate === false) refuse('USER_NOT_FOUND');
      const provider = { providerId, rawId, email, displayName: claims.name, photoUrl: claims.picture };
      users.link(uid, provider, {
        email: user?.email ?? email,
        emailVerified: user?.emailVerified || !!email,
        displayName: user?.displayName ?? claims.name,
        photoUrl: user?.photoUrl ?? claims.picture,
      });
      return {
        ...this.startSession(caller, uid, providerId),
        providerId,
        federatedId: rawId,
        email,
        isNewUser: !user,
        rawUserInfo: JSON.stringify(claims),
        oauthIdToken: token,
      };
    },

    'accounts:lookup': ({ users, me }) => {
      const { uid } = me ?? refuse('INVALID_ID_TOKEN');
      const { password, providers, createdAt, lastLoginAt, validSince, ...user } = users.get(uid);
      return {
        users: [
          {
            ...user,
            localId: uid,
            emailVerified: !!user.emailVerified,
            providerUserInfo: providers.map((provider) => ({ ...provider, federatedId: provider.rawId })),
            passwordHash: password && 'set',
            createdAt: String(createdAt),
            lastLoginAt: String(lastLoginAt),
            validSince: String(validSince),
          },
        ],
      };
    },

    'accounts:update': ({ project, users, me }, { email, password }) => {
      const { uid, provider, since } = me ?? refuse('INVALID_ID_TOKEN');
      if (now() - since > RECENT_SECONDS) refuse('CREDENTIAL_TOO_OLD_LOGIN_AGAIN');
      users.setEmailAndPassword(uid, email ?? users.get(uid).email ?? refuse('MISSING_EMAIL'), password);
      return this.getTokens(project, { uid, provider, since: now() });
    },

    'accounts:delete': ({ users, me }) => {
      users.remove((me ?? refuse('INVALID_ID_TOKEN')).uid);
      return {};
    },

    'accounts:sendOobCode': ({ project, users }, { requestType, email: address }) => {
      const email = String(address).toLowerCase();
      const uid = users.findByEmail(email);
      // Respond as for a known address, so that nobody can find out who has an account.
      if (!uid) return { email };
      const type = String(requestType);
      const payload = { aud: project, uid, email, exp: now() + TOKEN_SECONDS, password: getStamp(users.get(uid)) };
      const mail = { project, type, email, code: this.tokens.sign(type, payload) };
      this.mails.push(mail);
      this.onMail?.(mail);
      return { email };
    },

    'accounts:resetPassword': ({ project, users }, { oobCode, newPassword }) => {
      const { uid, email, password } = this.tokens.verifyToken<MailCode>(
        oobCode,
        'PASSWORD_RESET',
        project,
        'INVALID_OOB_CODE',
      );
      if (getStamp(users.get(uid)) !== password) refuse('INVALID_OOB_CODE'); // the password has changed since the mail
      if (newPassword) users.setEmailAndPassword(uid, email, newPassword);
      return { email, requestType: 'PASSWORD_RESET' };
    },
  };
}

interface Claims {
  readonly sub?: string;
  readonly email?: string;
  readonly name?: string;
  readonly picture?: string;
}

/**
 * Reads the identity from the provider's token, which is a JSON Web Token or plain JSON. The local backend trusts any
 * token, because it can't ask the provider.
 */
function readIdentity(postBody: string) {
  const post = new URLSearchParams(postBody);
  const token = post.get('id_token') ?? post.get('access_token') ?? '';
  let claims: Claims = {};
  try {
    claims = JSON.parse(token.startsWith('{') ? token : Buffer.from(token.split('.')[1] ?? '', 'base64url').toString());
  } catch {
    refuse('INVALID_IDP_RESPONSE : unreadable token');
  }
  if (!claims.sub) refuse('INVALID_IDP_RESPONSE : the token has no user id');
  return { providerId: post.get('providerId') ?? '', claims, token };
}
