/*
 * Compares the results with Node's own cryptography, as a receiver with another implementation
 * would. Characters outside ASCII reveal a difference in the text encoding.
 */
import { createDecipheriv, createHash, createHmac } from 'node:crypto';

import { crypto } from './crypto';

const text = 'sessionId=&name=山田%20太郎😀';

test('a digest is the same as in other implementations', () => {
  expect(crypto.hmacSha256('鍵', text)).toBe(createHmac('sha256', '鍵').update(text).digest('hex'));
});

const fullKey = 'k3yk3yk3yk3yk3yk3yk3yk3yk3yk3yk3';
// The first key has exactly 32 bytes and is used unchanged. `short` has 5, so its 32-byte SHA-256
// digest takes its place.
test.each([
  ['a key of the full length as it is', fullKey, Buffer.from(fullKey)],
  ['the digest of any other key', 'short', createHash('sha256').update('short').digest()],
])('the receiver can decrypt the text with %s, and equal texts are encrypted differently', (_, key, secret) => {
  const [one, other] = [crypto.encrypt(text, key), crypto.encrypt(text, key)];
  const decipher = createDecipheriv('aes-256-cbc', secret, Buffer.from(one.iv, 'hex'));
  expect(decipher.update(one.content, 'hex', 'utf8') + decipher.final('utf8')).toBe(text);
  // Each call draws a new initialisation vector, which changes the content even for the same text
  // and key.
  expect(one.content).not.toBe(other.content);
});

test('nothing is encrypted with an empty key', () => {
  expect(() => crypto.encrypt(text, '')).toThrow();
});
