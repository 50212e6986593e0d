export interface Coordinates {
  latitude: number;
  longitude: number;
}
/** `code` as browsers number it: 1 permission denied, 2 position unavailable, 3 timed out. */
export interface PositionError {
  code: number;
  message: string;
}
export interface PositionOptions {
  highAccuracy?: boolean;
  timeout?: number;
  maximumAge?: number;
  /** Metres of movement between two reports of `watch`. */
  distance?: number;
}
export interface Position {
  /** Whether the phone's location service is on at all. */
  servicesEnabled(): Promise<boolean>;
  /** Rejects with a `PositionError`. */
  current(options?: PositionOptions): Promise<Coordinates>;
  watch(
    onPosition: (coordinates: Coordinates) => void,
    onError: (error: PositionError) => void,
    options?: PositionOptions,
  ): () => void;
}
