/**
 * What the phone and web versions of sharing both offer.
 */
export interface Share {
  file(uri: string, options?: { title?: string; mimeType?: string }): Promise<void>;
  text(message: string): Promise<void>;
}
