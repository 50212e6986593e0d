/** A piece of editorial content: a banner, a news entry, a link. */
export interface CmsContentItem {
  id: string;
  title?: string;
  summary?: string;
  /** An outside address; without one the customer site shows the content. */
  externalURL?: string;
  url?: string;
  /** Ascending; an item without one comes last. */
  priority?: number;
  media?: { mediaURL?: string }[];
  categories?: { id: string; priority?: number; name?: string; title?: string; logoUrl?: string }[];
  /** Set by the app when it keeps the item. */
  retailerId?: string;
  sectionKey?: string;
}

export interface CmsStatistics {
  accountId?: string;
  hitType: 'POS_MODE' | (string & {});
}

export interface CmsContentBody {
  retailerId: string;
  sectionKey: string;
  includeStats?: CmsStatistics;
}
