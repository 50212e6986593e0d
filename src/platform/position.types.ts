export interface Coordinates {
  latitude: number;
  longitude: number;
}
/** `code` as browsers number it: 1 permission denied, 2 position unavailable. */
export interface PositionError {
  code: number;
  message: string;
}
export interface Position {
  /** Rejects with a `PositionError`. */
  current(): Promise<Coordinates>;
  watch(onPosition: (coordinates: Coordinates) => void, onError: (error: PositionError) => void): () => void;
}
