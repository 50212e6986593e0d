export type AppPhase = 'active' | 'inactive' | 'background';
export interface Lifecycle {
  phase(): AppPhase;
  subscribe(listener: (phase: AppPhase) => void): () => void;
  /** The newest listener is asked first; true ends the press there. */
  onBackButton(listener: () => boolean): () => void;
  /** Leaves the app, as the back button does on the first screen (Android only). */
  exit(): void;
  /** Takes the start picture of the system away. */
  hideLaunchScreen(): Promise<void>;
}
