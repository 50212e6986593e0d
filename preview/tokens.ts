import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto';

import { isRecord } from './json';
import { SECOND } from './time';

/** Only signs tokens of the preview. It never changes, so members stay signed in after a restart of the server. */
const SIGNING_KEY = 'preview-tokens';

export interface TokenClaims {
  /** The session id. For a code, a new id each time. */
  jti: string;
  /** Person id. */
  sub: string;
  /** What the token can be used for. */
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

/** The claims of a token, if this server signed it and it has not expired. */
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
