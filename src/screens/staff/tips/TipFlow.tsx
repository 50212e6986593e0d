/*
 * Builds the stack of pages that leads from scanning or searching to entering the points. The
 * route parameters shape the scan page once, when the flow opens. The inner pages share a context
 * that carries the outer navigation, with which they can leave the whole flow and not just their
 * own page.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useMemo, useState } from 'react';

import { TipContext, type TipFlow as TipFlowContext } from '#/app/gate/appContexts';
import { lazyPage } from '#/app/gate/lazyPage';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { Page } from '#/uikit/page/Page';

import { TipFriendInputView } from './TipFriendInputView';
import { TipFriendSearchView } from './TipFriendSearchView';

const OwnCode = lazyPage('QRCreator');

function OwnCodePage(props: StackScreenProps<Routes, 'QRCreator'>) {
  return (
    <Page title={R.I18n.t('qr_creator_title')}>
      <OwnCode {...props} />
    </Page>
  );
}

/**
 * This is a function so that the texts are looked up when the flow opens, not when the module
 * loads. An empty navTitle also gets the default title.
 */
const screens = ({ navTitle, noUseGuildForScanQR }: NonNullable<Routes['TipFlow']>): Screens => ({
  ScanQR: {
    initialParams: {
      mode: 'SCAN_USER_ID',
      navTitle: navTitle || R.I18n.t('scan_qr_code'),
      showButtonsWhenCameraUnauthorized: true,
      noUseGuildForScanQR,
    },
  },
  QRCreator: { screen: OwnCodePage, initialParams: { buttonTitle: R.I18n.t('qr_creator_button') } },
  TipFriendSearch: { screen: TipFriendSearchView },
  TipFriendInput: { screen: TipFriendInputView },
});

/** Gives points to a friend, who is found by their code or member number. */
export function TipFlow({ navigation, route }: StackScreenProps<Routes, 'TipFlow'>) {
  // The initializer runs once, so the stack keeps the same screens object across renders, and
  // later changes to the parameters have no effect.
  const [pages] = useState(() => screens(route.params ?? {}));
  // Memoized so that a render of this component alone does not update the readers of the context.
  const flow = useMemo<TipFlowContext>(
    () => ({
      rootNavigation: navigation,
      showCreatorQRButton: true,
      showSearchIdButton: R.Constants.enableSearchIdInScanQR,
    }),
    [navigation],
  );
  return (
    <TipContext value={flow}>
      <ScreenStack screens={pages} />
    </TipContext>
  );
}
