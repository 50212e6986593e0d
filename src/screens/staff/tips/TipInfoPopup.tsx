/*
 * Shows a closing card with either a looping film or a text with an optional picture, depending on
 * mode. The card comes from TipCard and is controlled by the caller. The film restarts by
 * remounting its player when the app returns to the foreground.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useIsForeground } from '#/core/hooks/useIsForeground';
import { Picture } from '#/platform/picture';
import { VideoView } from '#/platform/video';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { TipCard } from './TipCard';

interface TipInfoPopupProps {
  /**
   * Left out, it means 'video'. A value other than 'video' or 'text' gives a card without content.
   */
  mode?: string;
  visible: boolean;
  onClosePress: () => void;
}

/** The phone stops the film in the background, so it starts again when the member comes back to the app. */
function TipFilm({ source, width }: { source: number; width: number }) {
  const isForeground = useIsForeground();
  // Starts as true, so the first run of the effect does not count as a return to the app.
  const wasForeground = useRef(true);
  const [run, setRun] = useState(0);
  useEffect(() => {
    // Compares with the previous value before the next line overwrites it. Only a change from
    // background to foreground raises the counter.
    if (isForeground && !wasForeground.current) setRun((last) => last + 1);
    wasForeground.current = isForeground;
  }, [isForeground]);
  // A new key makes React discard the old player and mount a new one.
  return <VideoView key={run} loop muted source={source} style={{ height: 2 * width, width }} />;
}

/** Tells the giver that the points have arrived. */
export function TipInfoPopup({ mode = 'video', visible, onClosePress }: TipInfoPopupProps) {
  const { Animation, Images, Dimens } = R;
  const isFilm = mode === 'video';
  // With a MAX_WIDTH of 375 the film is 247 wide and 494 high, and its card is 311 wide, which
  // leaves 32 on both sides. The minimum height of 558 applies even if there is no film to show.
  const width = Dimens.MAX_WIDTH - 128;
  return (
    <TipCard
      visible={visible}
      label={R.I18n.t('tip_info_popup_content')}
      onClose={onClosePress}
      width={isFilm ? width + 64 : Dimens.MAX_WIDTH - 64}
      shade={0.25}
      style={[styles.card, isFilm && { minHeight: 2 * width + 64 }]}
    >
      {isFilm && Animation.anim_tip !== undefined && <TipFilm source={Animation.anim_tip} width={width} />}
      {mode === 'text' && (
        <>
          <AppText style={styles.text} text={R.I18n.t('tip_info_popup_content')} />
          {Boolean(Images.bg_tip) && <Picture source={Images.bg_tip} resizeMode="contain" style={styles.picture} />}
        </>
      )}
    </TipCard>
  );
}

const styles = StyleSheet.create({
  card: { gap: 32, padding: 32, paddingTop: 56 },
  text: { fontSize: 20, lineHeight: 28, textAlign: 'center' },
  picture: { height: 120, width: 160 },
});
