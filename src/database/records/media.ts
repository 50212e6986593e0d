import type { MediaDisplayType } from '#/core/api/types/media';

/** A picture of a retailer or of the platform that the app knows. */
export interface MediaRecord {
  id: string;
  url: string;
  name?: string;
  displayType?: MediaDisplayType | (string & {});
  /** Path of the downloaded file. */
  fileName: string;
  /** Absent for the platform's own pictures. */
  retailerId?: string;
}

/** Exists only for a medium whose file has been downloaded. */
export interface MediaRow {
  id: string;
  url: string;
  name: string;
  displayType: string;
  fileName: string;
  retailerId: string;
}
