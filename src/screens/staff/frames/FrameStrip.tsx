/*
 * Draws a sideways scrolling row of frames that works as a radio group. The strip keeps no choice
 * of its own: it gets the current frame, compares ids to mark one tile, and reports a press
 * through onChoose. An undefined frame stands for "no frame" throughout.
 */
import type { ReactElement } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import type { CameraFrame } from './useCameraFrames';

interface FrameTileProps {
  /**
   * Left out for the "no frame" tile, which then shows its own picture and the name "None".
   */
  frame?: CameraFrame;
  /**
   * Place in the strip, used for the test id. The "no frame" tile has 0, so the first real frame
   * has 1.
   */
  index: number;
  isChosen: boolean;
  onPress: () => void;
}

function FrameTile({ frame, index, isChosen, onPress }: FrameTileProps) {
  const { Dimens, Colors } = R;
  return (
    <PressArea
      role="radio"
      aria-checked={isChosen}
      testID={R.getString(R.IDs.cameraFrameListItem, index)}
      onPress={onPress}
      style={[styles.place, { height: Dimens.CameraContentFrameHeight, width: Dimens.CameraFrameItemWidth }]}
    >
      <Picture source={frame?.uri ?? R.Images.bg_frame_none} resizeMode="contain" style={styles.picture} />
      <AppText
        numberOfLines={1}
        maxFontSizeMultiplier={1.2}
        style={[styles.name, { color: isChosen ? Colors.frameTitleSelected : Colors.frameTitle }]}
        text={frame?.name ?? 'None'}
      />
    </PressArea>
  );
}

interface FrameStripProps {
  frames: readonly CameraFrame[];
  current?: CameraFrame;
  onChoose: (frame?: CameraFrame) => void;
  /** Shown if there are no frames. */
  empty?: ReactElement;
}

/** The frames to choose from. The first choice is "no frame". */
export function FrameStrip({ frames, current, onChoose, empty }: FrameStripProps) {
  const { CameraContentFrameHeight: height, MAX_WIDTH: width, PADDING_SMALL: paddingHorizontal } = R.Dimens;
  // The width left beside the "no frame" tile. If the strip were 400 wide, a tile 80 and the
  // padding 10, the empty view would get 400 - 80 - 20 = 300 and fill the strip without scrolling.
  const rest = width - R.Dimens.CameraFrameItemWidth - 2 * paddingHorizontal;
  // Putting undefined in front of the frames makes the first tile. With no current frame both ids
  // are undefined and therefore equal, which marks that tile as chosen.
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      aria-label={R.I18n.t('select_frame')}
      showsHorizontalScrollIndicator={false}
      style={[styles.strip, { height, width }]}
      contentContainerStyle={{ paddingHorizontal }}
    >
      {[undefined, ...frames].map((frame, index) => (
        <FrameTile
          key={frame?.id ?? ''}
          frame={frame}
          index={index}
          isChosen={frame?.id === current?.id}
          onPress={() => onChoose(frame)}
        />
      ))}
      {frames.length === 0 && empty && <View style={{ width: rest }}>{empty}</View>}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { backgroundColor: 'white', flexGrow: 0 },
  place: { alignItems: 'center', gap: 4, justifyContent: 'center' },
  picture: {
    backgroundColor: 'white',
    borderRadius: 2,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.2)',
    height: 60,
    width: 60,
  },
  name: { fontSize: 8, maxWidth: 68 },
});
