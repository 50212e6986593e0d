export interface PickedPhoto {
  uri: string;
  width: number;
  height: number;
  fileName: string;
  mimeType: string;
}
export interface PhotoLibrary {
  /** Resolves with an empty list when the member chose none. With `videos` these can be chosen too. */
  pick(options?: { multiple?: boolean; limit?: number; videos?: boolean }): Promise<PickedPhoto[]>;
  save(uri: string): Promise<void>;
}
