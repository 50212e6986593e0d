import { Animation } from '#/resource/animations';
import { parseToPureColors } from '#/resource/colorReferences';
import { BaseColors, Colors, type ColorTable } from '#/resource/colors';
import { Constants, type ConstantTable } from '#/resource/constants';
import { Dimens, type DimensionTable } from '#/resource/dimens';
import { Enums, type EnumTable } from '#/resource/enums';
import { Fonts } from '#/resource/fonts';
import type { IconSet } from '#/resource/icon';
import { IconName } from '#/resource/iconNames';
import { IDs } from '#/resource/ids';
import { Images } from '#/resource/images';
import { Layout, type LayoutTable } from '#/resource/layout';
import { type Language, Locales } from '#/resource/locales/languages';
import type { LocaleTable } from '#/resource/locales/locales';
import { MessageCatalogue } from '#/resource/locales/messageCatalogue';
import { setEntry } from '#/resource/setEntry';

/**
 * What an edition changes. Each table holds only the entries that the edition sets. An entry replaces the core's whole
 * entry, including nested tables and lists. An entry that is `undefined` clears the core's.
 */
export interface AppResources {
  Icon?: IconSet;
  Colors?: Partial<ColorTable>;
  Images?: Partial<typeof Images>;
  I18n?: Partial<Pick<MessageCatalogue, 'locale' | 'fallbacks'>>;
  Fonts?: Partial<typeof Fonts>;
  Dimens?: Partial<DimensionTable>;
  Enums?: Partial<EnumTable>;
  Layout?: Partial<LayoutTable>;
  Locales?: Partial<Record<Language, LocaleTable>>;
  Animation?: Partial<typeof Animation>;
  Constants?: Partial<ConstantTable>;
  IconName?: Partial<typeof IconName>;
}

/** A new value from outside for one entry. A path looks like 'Enums.HOME_BOTTOM_BUTTONS[1].url'. */
export interface ResourceItem {
  path: string;
  value: unknown;
}

const I18n = new MessageCatalogue();
/** A warning sign and a space, so that nobody overlooks a missing text. */
I18n.missingTranslationPrefix = '\u26A0\uFE0F ';

/**
 * Everything that an edition can change without code. The tables change at run time, and `load` replaces `Colors` and
 * `Icon`. So read them through `R` while drawing, never when a file loads.
 */
export const R = {
  BaseColors,
  /** Contains references such as '@primary' until an edition is loaded. */
  Colors,
  Dimens,
  Enums,
  Fonts,
  Layout,
  Locales,
  I18n,
  /** Set by the edition. */
  Icon: undefined as IconSet | undefined,
  IDs,
  Images,
  Animation,
  Constants,
  IconName,

  /** The base palette with some colours changed or added. */
  getBaseColors<Overrides extends Record<string, string>>(overrides?: Overrides): typeof BaseColors & Overrides {
    return { ...BaseColors, ...(overrides as Overrides) };
  },

  /** Merges an edition into the tables. A second edition is merged on top of the first: nothing is reset. */
  load(pack: AppResources): void {
    Object.assign(R.Colors, pack.Colors);
    Object.assign(R.Dimens, pack.Dimens);
    Object.assign(R.Enums, pack.Enums);
    Object.assign(R.Fonts, pack.Fonts);
    Object.assign(R.Layout, pack.Layout);
    Object.assign(R.Images, pack.Images);
    Object.assign(R.Animation, pack.Animation);
    Object.assign(R.I18n, pack.I18n);
    for (const language of Object.keys(R.Locales) as Language[]) {
      Object.assign(R.Locales[language], pack.Locales?.[language]);
    }
    Object.assign(R.Constants, pack.Constants);
    Object.assign(R.IconName, pack.IconName);
    R.I18n.translations = R.Locales;
    R.Icon = pack.Icon;
    R.Colors = parseToPureColors(R.Colors);
  },

  /** Replaces the first `$0` of the template with the first value, the first `$1` with the second, and so on. */
  getString(template: string, ...values: (string | number)[]): string {
    // In a replacement text, `$&` and the like have a special meaning. The result of a function is used as it is.
    return values.reduce<string>((text, value, i) => text.replace(`$${i}`, () => String(value)), template);
  },

  /**
   * Sets single entries. They come from outside, so this leaves out malformed items, paths that leave the tables, and
   * values with which `findFault` finds one. It tells `onDropped` which and why.
   */
  update(
    items: readonly ResourceItem[],
    onDropped?: (path: string, reason: string) => void,
    findFault?: () => string | undefined,
  ): void {
    const problemOf = ({ path, value }: Partial<ResourceItem>) =>
      typeof path === 'string' ? setEntry(R, path, value, findFault) : 'there is no path';
    let left = items.map((item) => ({ item: item ?? {}, problem: '' }));
    let tried: number;
    // Some values only fit together with others that stand behind them in the list.
    do {
      tried = left.length;
      left = left.flatMap(({ item }) => {
        const problem = problemOf(item);
        return problem ? [{ item, problem }] : [];
      });
    } while (left.length > 0 && left.length < tried);
    left.forEach(({ item, problem }) => onDropped?.(String(item.path ?? ''), problem));
    R.Colors = parseToPureColors(R.Colors);
  },
};
