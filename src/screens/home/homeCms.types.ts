import type { CmsContentItem } from '#/core/api/types/cms';

/** A content of the chain, ready to be shown and opened. */
export interface HomeCmsItem extends Omit<CmsContentItem, 'url'> {
  /** The address of the first picture. */
  mediaURL?: string;
  /**
   * The content's outside address or, without one, its page on the customer site. If the address asks for the member's
   * name or number, they are filled in.
   */
  url: string;
  /** True if the content has no outside address. */
  useWebPage: boolean;
  /** Request headers that tell the customer site the retailer, the section and the content. */
  webHeader: { [name: string]: string };
}
