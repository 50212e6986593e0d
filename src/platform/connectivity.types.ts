export interface Connectivity {
  isOnline(): Promise<boolean>;
  /** Reports the current state at once, then each change. */
  subscribe(listener: (online: boolean) => void): () => void;
}
