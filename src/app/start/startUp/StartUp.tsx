/*
 * Joins the work of the start with what the member sees over the splash. One hook supplies the
 * state of the work, another the phase of the logo, and the component turns both into a spinner, a
 * failure banner with a retry button, and the call of `onReady`. That call needs a finished start
 * and a logo that no longer moves, and it passes on the tab of a waiting link.
 */
import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { NinjaView, type NinjaViewHandle } from '#/uikit/popups/NinjaView';
import { PatientSpinner } from '#/uikit/progress/PatientSpinner';

import { splash, useSplash } from '../splash';
import { linkedTab } from './launchTab';
import { useStartUp } from './useStartUp';

function useRemoteBackground(): void {
  const { NATIVE_APP_BACKGROUND } = R.Enums.RETAILER_MEIDA_DISPLAY_TYPES;
  const url = useAppSelector(
    ({ gallery }) => gallery.listMedia.find(({ displayType }) => displayType === NATIVE_APP_BACKGROUND)?.url,
  );
  // Null tells the splash that there is no picture. That is also the answer while the gallery has
  // no match, or if the layout does not list the splash.
  const background = R.Layout.placesToUseRemoteBackground.includes('splash') ? (url ?? null) : null;
  useEffect(() => splash.change({ background }), [background]);
}

interface StartUpProps {
  onReady: (tabPosition?: number) => void;
  /** Called at a long press anywhere. Outside production, it opens the developers' tools. */
  onHold: () => void;
}

/** Runs the start. Over the splash, it shows a spinner if the start takes longer than the logo, and what went wrong. */
export function StartUp({ onReady, onHold }: StartUpProps) {
  const banner = useRef<NinjaViewHandle>(null);
  const { isReady, isWorking, failure, start } = useStartUp();
  const { logo } = useSplash();
  const isProduction = useAppSelector(({ config }) => config.active === 'pro');
  // Already true at 'resting', so the screen does not wait until the logo is over.
  const canBuildScreen = isReady && logo !== 'moving';
  useRemoteBackground();

  useEffect(() => {
    if (failure) banner.current?.summon(false, failure);
    else banner.current?.dismiss();
  }, [failure]);
  useEffect(() => {
    // `onReady` should stay the same function between renders, since a new one runs this effect
    // again.
    if (canBuildScreen) void linkedTab().then(onReady);
  }, [canBuildScreen, onReady]);

  return (
    <>
      {!isProduction && (
        <Pressable role="none" focusable={false} onLongPress={onHold} style={StyleSheet.absoluteFill} />
      )}
      <View style={styles.wait}>{isWorking && logo === 'over' && <PatientSpinner />}</View>
      <NinjaView
        ref={banner}
        backgroundColor={R.Colors.bottomAlert}
        rightButtonTitle={R.I18n.t('btn_reconnect')}
        onRightButtonPress={() => void start()}
      />
    </>
  );
}

const styles = StyleSheet.create({ wait: { alignSelf: 'center', bottom: '15%', position: 'absolute' } });
