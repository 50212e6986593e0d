export interface Links {
  /** The link that started the app. */
  initial(): Promise<string | null>;
  /** Gets each link that arrives while the app runs. */
  subscribe(listener: (url: string) => void): () => void;
  canOpen(url: string): Promise<boolean>;
  open(url: string): Promise<void>;
  openSettings(page: 'app' | 'notifications' | 'location'): Promise<void>;
}
