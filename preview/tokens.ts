import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto';

import { isRecord } from './json';
import { SECOND } from './time';

/**
 * Signs the tokens of this stand-in and nothing else. It stays the same, so that a member of the seed is still
 * signed in after the server was started again.
 */
const SIGNING_KEY = 'preview-tokens';

export interface TokenClaims {
  /** Session, or a single use for codes. */
  jti: string;
  /** Person id. */
  sub: string;
  /** What the token is good for. */
  use: 'session' | 'member-code';
  iat: number;
  exp: number;
}

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

const sign = (content: string) => createHmac('sha256', SIGNING_KEY).update(content).digest();

export function issueToken(personId: string, use: TokenClaims['use'], seconds: number, now: number): string {
  const claims: TokenClaims = {
    jti: randomUUID(),
    sub: personId,
    use,
    iat: now / SECOND,
    exp: now / SECOND + seconds,
  };
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${content}.${sign(content).toString('base64url')}`;
}

/** The claims of a token that this server signed and that has not run out. */
export function readToken(token: string, use: TokenClaims['use'], now: number): TokenClaims | undefined {
  const [head, body, signature] = token.split('.');
  if (!head || !body || !signature) return undefined;
  const wanted = sign(`${head}.${body}`);
  const given = Buffer.from(signature, 'base64url');
  if (given.length !== wanted.length || !timingSafeEqual(given, wanted)) return undefined;
  const claims: unknown = JSON.parse(Buffer.from(body, 'base64url').toString('utf8'));
  if (!isRecord(claims) || claims.use !== use) return undefined;
  const read = claims as unknown as TokenClaims;
  return read.exp * SECOND > now ? read : undefined;
}
