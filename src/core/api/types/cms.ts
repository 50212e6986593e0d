import { listOf, needed, number, record, text, type Typed } from './readers';

/** A piece of editorial content: a banner, a news entry, a link. */
export const cmsContentItem = record({
  id: needed(text),
  title: text,
  summary: text,
  /** An outside address; without one the customer site shows the content. */
  externalURL: text,
  url: text,
  /** Items are sorted by it, ascending. An item without one comes last. */
  priority: number,
  media: listOf(record({ mediaURL: text })),
  categories: listOf(record({ id: needed(text), priority: number, name: text, title: text, logoUrl: text })),
  /** Set by the app when it keeps the item. */
  retailerId: text,
  sectionKey: text,
});
export type CmsContentItem = Typed<typeof cmsContentItem>;

export interface CmsStatistics {
  accountId?: string;
  hitType: 'POS_MODE' | (string & {});
}

export interface CmsContentBody {
  retailerId: string;
  sectionKey: string;
  includeStats?: CmsStatistics;
}
