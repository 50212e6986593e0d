/*
 * Builds a gallery section for the viewer, the zoomable photo, the stretchable frame, the turning
 * icon and the PIN button. Its pictures are drawn as SVG data URIs, so they need no files or
 * network. Albums, Spinning and Floating hold the state that their components expect from a
 * parent, and change it in answer to presses. The remaining samples get fixed props.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { FloatingPinButton } from '#/uikit/buttons/FloatingPinButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { RotateView } from '#/uikit/motion/RotateView';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { ImageCapInset } from './ImageCapInset';
import { ImagePanZoom } from './ImagePanZoom';
import { ImagesGallery } from './ImagesGallery';

/** A chequered picture whose colours change from top to bottom. */
function drawn(width: number, height: number): string {
  // Rounding up covers a last partial square, and the picture's own width and height cut off what
  // sticks out. A picture of 1600 by 1000 gets 10 rows of 16 squares.
  const fields = Array.from({ length: Math.ceil(height / 100) }, (_, row) =>
    Array.from({ length: Math.ceil(width / 100) }, (__, column) => {
      // Each row moves the hue by 24 degrees, so the colours repeat after 15 rows, and a picture
      // 3000 high goes through them twice. The sum of row and column alternates the lightness
      // between neighbours.
      const colour = `hsl(${(row * 24) % 360} 60% ${(row + column) % 2 ? 70 : 85}%)`;
      return `<rect x="${column * 100}" y="${row * 100}" width="100" height="100" fill="${colour}"/>`;
    }).join(''),
  ).join('');
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${fields}</svg>`;
  // The colours contain percent signs, which would start an escape sequence in a URI if they were
  // not encoded.
  return `data:image/svg+xml,${encodeURIComponent(picture)}`;
}

/**
 * The data is no valid PNG, so the failure needs no request and happens offline too.
 */
const broken = { url: 'data:image/png;base64,none', displayName: '読み込めない写真' };
const albums = {
  'several pictures': [
    { url: drawn(1600, 1000), displayName: '本日のおすすめ' },
    { url: drawn(1000, 3000), displayName: 'とても長い名前の夏限定ランチメニュー 東京駅八重洲地下街中央口店' },
    broken,
    { url: drawn(600, 600) },
  ],
  'a broken picture': [broken],
};

/**
 * The album's name is button text, React key and state at once. Closing sets it to undefined and
 * unmounts the viewer, so the next opening starts afresh.
 */
function Albums() {
  const [open, setOpen] = useState<keyof typeof albums>();
  return (
    <>
      {(Object.keys(albums) as (keyof typeof albums)[]).map((name) => (
        <PressArea key={name} onPress={() => setOpen(name)} style={{ justifyContent: 'center', minHeight: 44 }}>
          <AppText text={`open ${name}`} />
        </PressArea>
      ))}
      {open && <ImagesGallery images={albums[open]} closeGallery={() => setOpen(undefined)} />}
    </>
  );
}

function Spinning() {
  const [animating, setAnimating] = useState(true);
  return (
    <PressArea label="start or stop" onPress={() => setAnimating(!animating)} style={{ padding: 10, width: 44 }}>
      <RotateView animating={animating}>
        <Icon name={R.IconName.ic_refresh_qr_code} size={24} color={R.Colors.primary} />
      </RotateView>
    </PressArea>
  );
}

/**
 * Plays the parent of the PIN button: a press on the button sets showPin, and the area above
 * resets it. That area is disabled while there is no card to close. The fixed height and hidden
 * overflow keep the button's surroundings inside the sample.
 */
function Floating({ tab, sheet }: { tab?: number; sheet?: number }) {
  const [showPin, setShowPin] = useState(false);
  return (
    <View style={{ borderColor: '#D5D5D5', borderWidth: 1, height: 280, overflow: 'hidden' }}>
      <PressArea disabled={!showPin} onPress={() => setShowPin(false)} style={{ minHeight: 44, padding: 12 }}>
        <AppText text={showPin ? 'close the card' : 'press the button'} />
      </PressArea>
      <FloatingPinButton
        currentTab={tab}
        searchStoresMapContentMode={sheet}
        showPin={showPin}
        onPinButtonPressed={() => setShowPin(true)}
      />
    </View>
  );
}

export const picturesSection: GallerySection = {
  name: 'Pictures',
  // The sample above the map's sheet is left out if the tab enum has no map position. The framed
  // photo is cropped to a square of 160, although the picture is wider than high.
  Section: () => (
    <>
      <State name="full-screen viewer">
        <Albums />
      </State>
      <State name="photo in a frame">
        <ImagePanZoom uri={drawn(1600, 1000)} cropWidth={160} cropHeight={160} />
      </State>
      <State name="frame that keeps its edges">
        <ImageCapInset
          source={drawn(300, 300)}
          capInsets={{ bottom: 100, left: 20, right: 20, top: 20 }}
          style={{ height: 160, width: 200 }}
        />
      </State>
      <State name="turning">
        <Spinning />
      </State>
      <State name="PIN button" wide>
        <Floating tab={R.Enums.TAB_POSITION.HOME} />
      </State>
      {R.Enums.TAB_POSITION.SEARCH_STORES_MAP !== undefined && (
        <State name="PIN button above the map's sheet" wide>
          <Floating tab={R.Enums.TAB_POSITION.SEARCH_STORES_MAP} sheet={0} />
        </State>
      )}
    </>
  ),
};
