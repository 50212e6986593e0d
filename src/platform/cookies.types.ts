/** The cookies that in-app web pages send and receive. */
export interface Cookies {
  /** The `Cookie` header of a request to this address. Empty without cookies. */
  header(url: string): Promise<string>;
  /** Stores one cookie given as the text of a Set-Cookie header. */
  setFromText(url: string, setCookie: string): Promise<void>;
  clear(url: string): Promise<void>;
  clearAll(): Promise<void>;
}
