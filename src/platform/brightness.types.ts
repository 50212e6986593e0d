export interface Brightness {
  /** Brightest screen until the returned function is called. */
  maximise(): () => void;
}
