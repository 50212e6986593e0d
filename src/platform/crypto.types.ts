/** All of these are synchronous. Keys and texts are encoded as UTF-8. */
export interface Crypto {
  randomUUID(): string;
  randomBytes(length: number): Uint8Array;
  /** In lower-case hexadecimal digits. */
  hmacSha256(key: string, text: string): string;
  /** AES-256-CBC with a key derived from `key` and a new initialisation vector. Both results are hexadecimal. */
  encrypt(text: string, key: string): { content: string; iv: string };
}
