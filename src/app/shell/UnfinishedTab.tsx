import type { TabKey } from '#/resource/enums';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { EmptyView } from '#/uikit/page/EmptyView';

import { CheckLoginWrapper, type GateOptions } from '../gate/CheckLoginWrapper';

/** Stands in a tab whose screen is still to come. With a gate, visitors are asked to sign in first. */
export function unfinishedTab(tab: TabKey, gate?: GateOptions) {
  function UnfinishedTab() {
    const titles: { [name: string]: LocaleKey | undefined } = R.Enums.TAB_TITLE;
    const title = titles[tab];
    return (
      <EmptyView
        text={title && R.I18n.t(title)}
        color={R.Colors.dark}
        style={{ backgroundColor: R.Colors.background }}
      />
    );
  }
  return gate ? CheckLoginWrapper(UnfinishedTab, gate) : UnfinishedTab;
}
