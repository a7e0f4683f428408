import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import type { Store } from '../documents/store.js';
import { now, refuse } from './tokens.js';

export interface Provider {
  readonly providerId: string;
  readonly rawId: string;
  readonly email?: string;
  readonly displayName?: string;
  readonly photoUrl?: string;
}

/** A Firebase Auth user. */
export interface User {
  readonly email?: string;
  /** The salt and the hash, separated by a dot. */
  readonly password?: string;
  readonly displayName?: string;
  readonly photoUrl?: string;
  readonly emailVerified?: boolean;
  readonly providers: readonly Provider[];
  readonly createdAt: number;
  readonly lastLoginAt: number;
  /** Tokens from sign-ins before this time are invalid. In seconds; the other times are in milliseconds. */
  readonly validSince: number;
}

const MIN_PASSWORD_LENGTH = 6;

/** Takes no longer for an address with thousands of dots, which a simpler pattern would check for seconds. */
export const isEmail = (text: string) => /^[^@\s]+@[^@\s][^@\s.]*\.[^@\s]+$/.test(text);

function hash(password: string, salt = randomBytes(12).toString('base64url')) {
  return `${salt}.${scryptSync(password, salt, 32).toString('base64url')}`;
}

export function isCorrectPassword(user: User, password: unknown) {
  if (!user.password) return false;
  return timingSafeEqual(Buffer.from(hash(String(password), user.password.split('.')[0])), Buffer.from(user.password));
}

export class Users {
  private readonly path: string;

  constructor(
    private readonly store: Store,
    project: string,
  ) {
    this.path = `auth:${project}/users`;
  }

  find(id: string) {
    return this.store.get(this.path, id)?.data as User | undefined;
  }

  get(id: string) {
    return this.find(id) ?? refuse('USER_NOT_FOUND');
  }

  findId(test: (user: User) => boolean) {
    for (const { id, data } of this.store.collection(this.path).values()) if (test(data as unknown as User)) return id;
    return undefined;
  }

  findByEmail(email: unknown) {
    const wanted = String(email).toLowerCase();
    return this.findId((user) => user.email === wanted);
  }

  save(id: string, changes: Partial<User>) {
    const fresh = { providers: [], createdAt: Date.now(), lastLoginAt: Date.now(), validSince: 0 };
    this.store.commit([this.path, id, { ...fresh, ...this.find(id), ...changes }]);
  }

  remove(id: string) {
    this.store.commit([this.path, id, null]);
  }

  /** Adds a sign-in provider, or replaces the user's provider with the same `providerId`. */
  link(id: string, provider: Provider, changes: Partial<User> = {}) {
    const others = (this.find(id)?.providers ?? []).filter(({ providerId }) => providerId !== provider.providerId);
    this.save(id, { ...changes, providers: [...others, provider] });
  }

  /**
   * Without a `password`, the user keeps the current one. If there was a password before, this also signs the user
   * out on other devices, even if only the email address changes.
   */
  setEmailAndPassword(id: string, email: unknown, password: unknown) {
    const address = String(email).toLowerCase();
    const known = this.find(id)?.password;
    if (!isEmail(address)) refuse('INVALID_EMAIL');
    const isKept = !!known && !password;
    if (!isKept && String(password ?? '').length < MIN_PASSWORD_LENGTH)
      refuse(`WEAK_PASSWORD : Password should be at least ${MIN_PASSWORD_LENGTH} characters`);
    if (![undefined, id].includes(this.findByEmail(address))) refuse('EMAIL_EXISTS');
    this.link(
      id,
      { providerId: 'password', rawId: address, email: address },
      {
        email: address,
        password: isKept ? known : hash(String(password)),
        ...(known && { validSince: now() }),
      },
    );
  }
}
