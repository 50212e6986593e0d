import { useEffect, useRef } from 'react';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { NinjaView, type NinjaViewHandle } from '#/uikit/NinjaView';

import { splash, useSplash } from '../splash';
import { takeLaunchTab } from './launchTab';
import { useStartUp } from './useStartUp';

function useRemoteBackground(): void {
  const { NATIVE_APP_BACKGROUND } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  const url = useAppSelector(
    ({ gallery }) => gallery.listMedia.find(({ displayType }) => displayType === NATIVE_APP_BACKGROUND)?.url,
  );
  const background = R.Layout.placesToUseRemoteBackground.includes('splash') ? (url ?? null) : null;
  useEffect(() => splash.change({ background }), [background]);
}

/** The start's work, over the splash: draws only what went wrong, with the way to try again. */
export function StartUp({ onReady }: { onReady: (tabPosition?: number) => void }) {
  const banner = useRef<NinjaViewHandle>(null);
  const { isReady, failure, start } = useStartUp();
  const { logo } = useSplash();
  const canBuildScreen = isReady && logo !== 'moving';
  useRemoteBackground();

  useEffect(() => {
    if (failure) banner.current?.summon(false, failure);
    else banner.current?.dismiss();
  }, [failure]);
  useEffect(() => {
    if (canBuildScreen) void takeLaunchTab().then(onReady);
  }, [canBuildScreen, onReady]);

  return (
    <NinjaView
      ref={banner}
      backgroundColor={R.Colors.bottomAlert}
      rightButtonTitle={R.I18n.t('btn_reconnect')}
      onRightButtonPress={() => void start()}
    />
  );
}
