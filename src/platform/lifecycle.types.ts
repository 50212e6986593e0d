export type AppPhase = 'active' | 'inactive' | 'background';
export interface Lifecycle {
  phase(): AppPhase;
  subscribe(listener: (phase: AppPhase) => void): () => void;
  /** The newest listener is called first. If it returns true, the others are not called. */
  onBackButton(listener: () => boolean): () => void;
  /** Leaves the app, as the back button does on the first screen (Android only). */
  exit(): void;
  hideLaunchScreen(): Promise<void>;
}
