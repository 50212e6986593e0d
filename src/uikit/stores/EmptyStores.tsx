/*
 * Shows the icon and translated text for a list without stores. An edition whose layout asks for
 * the address outline gets that icon even if the caller passes its own.
 */
import type { StyleProp, ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { EmptyView } from '#/uikit/page/EmptyView';

interface EmptyStoresProps {
  icon?: string;
  style?: StyleProp<ViewStyle>;
}

/** Shown in place of an empty list of stores. */
export function EmptyStores({ icon = R.IconName.ic_store, style }: EmptyStoresProps) {
  return (
    <EmptyView
      icon={R.Layout.isShowAddressStroke ? R.IconName.ic_address_stroke : icon}
      text={R.I18n.t('stores_empty')}
      style={style}
    />
  );
}
