import type { ReactElement, ReactNode } from 'react';
import {
  type RefreshControlProps,
  ScrollView,
  type StyleProp,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import type { PlatformStore } from '#/core/api/types/store';
import { R } from '#/resource/registry';

import type { Slot, TemplateEntry } from './template';

export interface StoreDetailComponents {
  refreshControl: () => ReactElement<RefreshControlProps> | undefined;
  /** The row of buttons below the page. */
  btnBottomButon: () => ReactNode;
  /** The whole of the usual page. */
  viewDefault: () => ReactNode;
  /** The whole page around one large picture. */
  viewScalableInfoView: () => ReactNode;
  viewHeader: () => ReactNode;
  imgBanner: () => ReactNode;
  txtIntroduction: (box?: StyleProp<ViewStyle>, text?: StyleProp<TextStyle>) => ReactNode;
  btnFeature: () => ReactNode;
  viewInfo: () => ReactNode;
  viewMap: () => ReactNode;
  sliderBanner: () => ReactNode;
  txtHeadLine: () => ReactNode;
}
export type StoreDetailSlots = { ContentView: Slot };

export interface StoreDetailValues {
  /** For the layouts of editions. */
  props: { data?: PlatformStore; navigation?: object; screenProps?: { rootNavigation: object; padding: boolean } };
  state: object;
}

const Components: Partial<StoreDetailComponents> = {};
const Values: StoreDetailValues = { props: {}, state: {} };

/** The caller draws the content at once. Later, the shared tables may belong to the page of another store. */
function scrolling(content: ReactNode): ReactNode {
  return (
    <ScrollView
      testID={R.IDs.scrollStoreDetailView}
      refreshControl={Components.refreshControl?.()}
      showsVerticalScrollIndicator={false}
      style={[styles.fill, { backgroundColor: R.Colors.storeBackground }]}
    >
      {content}
    </ScrollView>
  );
}

const Default: StoreDetailSlots = {
  ContentView: () => (
    <>
      {scrolling(Components.viewDefault?.())}
      {Components.btnBottomButon?.()}
    </>
  ),
};

/** Several banners, and the text in the middle. */
const KELLVO: StoreDetailSlots = {
  ContentView() {
    const headline = Components.txtHeadLine?.();
    return (
      <>
        {scrolling(
          <View style={styles.column}>
            {Components.viewHeader?.()}
            {Components.sliderBanner?.()}
            {headline}
            {Components.txtIntroduction?.(
              [styles.introduction, { marginTop: headline ? 8 : 0 }],
              [styles.introductionText, { color: R.Colors.light_black, fontFamily: R.Fonts.regular }],
            )}
            {Components.btnFeature?.()}
            {Components.viewInfo?.()}
            {Components.viewMap?.()}
          </View>,
        )}
        {Components.btnBottomButon?.()}
      </>
    );
  },
};

/** One large picture with the text below it. */
const GORVENT: StoreDetailSlots = {
  ContentView: () => (
    <>
      {scrolling(Components.viewScalableInfoView?.())}
      {Components.btnBottomButon?.()}
    </>
  ),
};

const Layout = { Default, KELLVO, GORVENT };

/** Several store pages may be open at once. Each one writes its own data into the tables right before it draws. */
export const StoreDetail = {
  Template: { Layout: Default } as { Layout?: Partial<StoreDetailSlots> },
  Layout,
  Components,
  Values,
} satisfies TemplateEntry<StoreDetailSlots>;

const styles = {
  fill: { flex: 1 },
  column: { padding: 16, width: '100%' },
  introduction: { alignItems: 'center', borderWidth: 0, justifyContent: 'center' },
  introductionText: { fontSize: 10, lineHeight: 20, textAlign: 'center' },
} as const;
