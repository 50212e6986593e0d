import type { CmsContentItem } from '#/core/api/types/cms';
import type { CmsExternal } from '#/database/records/cmsExternal';

import { createSlice } from './slice';

export interface CmsState {
  data: CmsContentItem[];
  /** The external links of this edition, by content section. */
  externals: { [key: string]: CmsExternal };
}

const defaults: CmsState = { data: [], externals: {} };

type Fields = { [name: string]: unknown };

const isNested = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

const own = (fields: Fields, name: string) => (Object.hasOwn(fields, name) ? fields[name] : undefined);

/** Deep merge: new values win, in objects by name and in lists by index. Changes neither input. */
function merged(held: unknown, news: unknown): unknown {
  if (news === undefined) return held;
  if (!isNested(held) || !isNested(news) || Array.isArray(held) !== Array.isArray(news)) return news;
  if (Array.isArray(held) && Array.isArray(news)) {
    const longer = held.length > news.length ? held : news;
    return longer.map((_element, i) => merged(held[i], news[i]));
  }
  // Content from outside may have a field named "__proto__". An assignment would change the prototype, `fromEntries`
  // does not.
  const names = new Set([...Object.keys(held), ...Object.keys(news)]);
  return Object.fromEntries([...names].map((name) => [name, merged(own(held, name), own(news, name))]));
}

export const cms = createSlice(() => defaults, {
  SAVE_CMS_CONTENT: (state, { data }) => ({ ...state, data }),
  SAVE_CMS_EXTERNAL: (state, { externals }) => ({ ...state, externals }),
  UPDATE_CMS_EXTERNAL(state, { key, config }) {
    const { [key]: held, ...others } = state.externals;
    if (!config.cms) return held ? { ...state, externals: others } : state;
    return { ...state, externals: { ...state.externals, [key]: merged(held, config) as CmsExternal } };
  },
  CHANGE_APP: () => defaults,
});
