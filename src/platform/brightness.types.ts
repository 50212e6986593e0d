export interface Brightness {
  /** Sets the screen to full brightness until the returned function is called. */
  maximise(): () => void;
}
