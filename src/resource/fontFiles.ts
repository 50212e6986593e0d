/** The fonts that come with the app, one family for each weight. */
export type FontFamily = 'NotoSansJP-Regular' | 'NotoSansJP-SemiBold' | 'NotoSansJP-ExtraBold' | 'Oswald-Bold';

/** Phones have nothing to load: their builds pack the fonts in. `app.config.ts` lists them. */
export const fontFiles: { [Family in FontFamily]?: number } = {};
