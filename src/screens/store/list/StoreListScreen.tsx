/*
 * Wraps a nested stack of store screens in one page and picks the page's title by the screen that
 * has the focus. With exactly one store in the app state, the stack holds the detail screen alone;
 * otherwise it has the main screen as well.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useMemo } from 'react';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { MainNavigation } from '#/app/gate/shell';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useFocusedNavigationState } from '#/core/hooks/useFocusedNavigationState';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';

import type { StoresProps } from './storesScreen';

const onlyDetail: Screens<StoresProps> = { Detail: { passes: all } };
const screens: Screens<StoresProps> = { Main: { passes: all }, ...onlyDetail };

/** The content of the stores tab as a page, for editions without this tab. */
export function StoreListScreen() {
  const rootNavigation = useNavigation<MainNavigation>();
  // The title may be a locale key or a finished text. If the lookup finds nothing, the text is
  // shown as it is.
  const { title = 'store' } = useRoute<RouteProp<Routes, 'StoreListScreen'>>().params ?? {};
  const screenProps = useMemo<StoresProps>(() => ({ rootNavigation }), [rootNavigation]);
  const hasOneStore = useAppSelector(({ store }) => store.stores.length === 1);
  const page = useFocusedNavigationState<{ name?: string }>({});
  // With one store the detail is the only screen, so its title is right even while no focused name
  // is known.
  const isDetail = hasOneStore || page.name === 'Detail';
  return (
    <Page
      title={isDetail ? R.I18n.t('store_detail') : (R.I18n.lookup(title as LocaleKey) ?? title)}
      onBack={NavigationService.goBack}
    >
      <ScreenStack screens={hasOneStore ? onlyDetail : screens} screenProps={screenProps} />
    </Page>
  );
}
