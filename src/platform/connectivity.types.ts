export interface Connectivity {
  isOnline(): Promise<boolean>;
  /** Reports the present state at once, then each change. */
  subscribe(listener: (online: boolean) => void): () => void;
}
