/*
 * Shows the login prompt in the gallery, once with everything and once reduced. A press on its
 * button is counted, and the count takes the place of the message, which makes the callback
 * visible.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { T } from './registry';

const banners = [
  { id: '1', title: '毎月29日は肉の日', mediaURL: '/_media/banner-meat-day.jpg' },
  { id: '2', title: '季節の冷麺はじめました', mediaURL: '/_media/banner-reimen.jpg' },
];

/**
 * `subTitle` is also the switch between the two states: undefined brings banners and icon, while
 * any string, even an empty one, leaves both out.
 */
function Prompt({ subTitle }: { subTitle?: string }) {
  const [presses, setPresses] = useState(0);
  return (
    <View style={{ height: 600, width: R.Dimens.MAX_WIDTH }}>
      {T.RequireLogin.Layout.Kellvo({
        cms: subTitle === undefined ? banners : undefined,
        msg: presses ? `${presses}回押されました` : R.I18n.t('requireLoginHomeText'),
        icon: subTitle === undefined ? R.IconName.ic_home : undefined,
        subTitle,
        // After the first press the message reads "1回押されました" instead of the locale text.
        onPress: () => setPresses(presses + 1),
      })}
    </View>
  );
}

export const requireLoginSection: GallerySection = {
  name: 'LoginPrompt',
  Section: () => (
    <>
      <State name="Kellvo" wide>
        <Prompt />
      </State>
      <State name="Kellvo without banners, icon and subtitle" wide>
        <Prompt subTitle="" />
      </State>
    </>
  ),
};
