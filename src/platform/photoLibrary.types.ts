export interface PickedPhoto {
  uri: string;
  width: number;
  height: number;
  fileName: string;
  mimeType: string;
}
export interface PhotoLibrary {
  /** Resolves with an empty list when the member chose none. */
  pick(options?: { multiple?: boolean; limit?: number }): Promise<PickedPhoto[]>;
  save(uri: string): Promise<void>;
}
