/*
 * Supplies the gallery with samples of LinearGradient and of GradientButton, each under a named
 * State. The plain gradients share one box size and differ in colours, direction and corners. The
 * buttons cover the default look, changed colours with a long title, and large text.
 */
import { GradientButton } from '#/uikit/buttons/GradientButton';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { LargeText } from '#/uikit/gallery/LargeText';
import { State } from '#/uikit/gallery/State';

import { LinearGradient } from './LinearGradient';

/**
 * The round sample's radius of 30 is half of this height, so its ends become semicircles. Its
 * three colours are spread evenly, which puts the middle one at 60 of the 120 across.
 */
const box = { height: 60, width: 120 };

export const gradientsSection: GallerySection = {
  name: 'Gradients',
  // The first sample passes no orientation and so also shows the default direction. The shade ends
  // in black with an alpha of A0, 160 of 255 or about 63%.
  Section: () => (
    <>
      <State name="from top to bottom">
        <LinearGradient colors={['#FF7600', '#FF0400']} style={box} />
      </State>
      <State name="from left to right, round">
        <LinearGradient
          colors={['#FFD000', '#FF7600', '#BF0200']}
          orientation="left-right"
          style={[box, { borderRadius: 30 }]}
        />
      </State>
      <State name="shade">
        <LinearGradient colors={['transparent', '#000000A0']} style={box} />
      </State>
      <State name="gradient button" wide>
        <GradientButton title="会員カードを使う" style={{}} />
      </State>
      <State name="fainter, square, with a long title" wide>
        <GradientButton
          title="お近くの店舗で会員カードを使ってポイントを貯める方法を見る"
          colors={['#1A1A1A', '#BF0200']}
          colorOpacity={0.9}
          style={{ borderRadius: 0 }}
        />
      </State>
      <State name="large text" wide>
        <LargeText>
          <GradientButton title="会員カードを使う" style={{}} />
        </LargeText>
      </State>
    </>
  ),
};
