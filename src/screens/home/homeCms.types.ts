import type { CmsContentItem } from '#/core/api/types/cms';

/** A content of the chain, ready to be shown and opened. */
export interface HomeCmsItem extends Omit<CmsContentItem, 'url'> {
  /** Of the first picture. */
  mediaURL?: string;
  /** The outside address, else the content's page on the customer site; with the member's data where it asks for them. */
  url: string;
  /** The content has no outside address. */
  useWebPage: boolean;
  useDeviceBrowser: true;
  /** The page's arguments, which name retailer, section and content. */
  webHeader: { [name: string]: string };
}
