export interface PickedPhoto {
  uri: string;
  width: number;
  height: number;
  fileName: string;
  mimeType: string;
}
export interface PhotoLibrary {
  /** Resolves with an empty list if the member chose none. With `videos`, members can choose videos too. */
  pick(options?: { multiple?: boolean; limit?: number; videos?: boolean }): Promise<PickedPhoto[]>;
  save(uri: string): Promise<void>;
}
