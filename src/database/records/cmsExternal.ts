import type { CmsContentItem } from '#/core/api/types/cms';

/** A piece of content that a button or page of this edition opens. */
export interface CmsExternal {
  cms: CmsContentItem;
  config: { key: string; path?: string };
}
