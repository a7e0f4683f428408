import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { HOUR_S } from 'core';
import type { Store } from '../documents/store.js';

/** An error response of Firebase Auth. The message is an error code, such as "EMAIL_EXISTS". */
export class SignInError extends Error {}
export function refuse(code: string): never {
  throw new SignInError(code);
}

export const TOKEN_SECONDS = HOUR_S;
export const now = () => Math.floor(Date.now() / 1000);
export const createId = (bytes = 21) => randomBytes(bytes).toString('base64url');

const toPart = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** Signs and verifies JSON Web Tokens with a key that is generated once and kept in the store. */
export class Tokens {
  private readonly secret: string;

  constructor(store: Store) {
    if (!store.get('auth:/keys', 'jwt')) store.commit(['auth:/keys', 'jwt', { secret: createId(32) }]);
    this.secret = store.get('auth:/keys', 'jwt')!.data.secret as string;
  }

  private getSignature(text: string) {
    return createHmac('sha256', this.secret).update(text).digest();
  }

  sign(use: string, payload: object) {
    const text = `${toPart({ alg: 'HS256', typ: 'JWT' })}.${toPart({ ...payload, use })}`;
    return `${text}.${this.getSignature(text).toString('base64url')}`;
  }

  /**
   * Returns the payload of a token that was signed for this use and project and has not expired. Otherwise throws
   * `code`, or "TOKEN_EXPIRED" for an expired ID token.
   */
  verifyToken<Payload extends object>(token: unknown, use: string, project: string, code: string): Payload {
    const [head, body = '', signature = ''] = String(token).split('.');
    const wanted = this.getSignature(`${head}.${body}`);
    const given = Buffer.from(signature, 'base64url');
    if (given.length !== wanted.length || !timingSafeEqual(given, wanted)) refuse(code);
    const payload = JSON.parse(Buffer.from(body, 'base64url').toString());
    if (payload.use !== use || payload.aud !== project) refuse(code);
    if (payload.exp <= now()) refuse(use === 'id' ? 'TOKEN_EXPIRED' : code);
    return payload;
  }
}
