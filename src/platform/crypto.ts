import { cbc } from '@noble/ciphers/aes';
import { hmac } from '@noble/hashes/hmac';
import { sha256 } from '@noble/hashes/sha2';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils';
import * as ExpoCrypto from 'expo-crypto';

import type { Crypto } from './crypto.types';

const CIPHER_KEY_BYTES = 32;
const CIPHER_BLOCK_BYTES = 16;

/** A key text of exactly the cipher's key length is used as it is, so that the receiver need not derive a key. */
function cipherKey(key: string): Uint8Array {
  if (key === '') throw new Error('Encrypting needs a key');
  const bytes = utf8ToBytes(key);
  return bytes.length === CIPHER_KEY_BYTES ? bytes : sha256(bytes);
}

export const crypto: Crypto = {
  randomUUID: () => ExpoCrypto.randomUUID(),
  // Not `getRandomBytes`, which uses Math.random while a debugger is attached.
  randomBytes: (length) => ExpoCrypto.getRandomValues(new Uint8Array(length)),
  hmacSha256: (key, text) => bytesToHex(hmac(sha256, utf8ToBytes(key), utf8ToBytes(text))),
  encrypt(text, key) {
    const iv = crypto.randomBytes(CIPHER_BLOCK_BYTES);
    return { content: bytesToHex(cbc(cipherKey(key), iv).encrypt(utf8ToBytes(text))), iv: bytesToHex(iv) };
  },
};
