/*
 * Shows the progress bar in the gallery: at fixed fills, with a text over it, and as a plain bar
 * that steps through a list of percentages. In the plain one, a press raises the step, from which
 * the new value, the previous one and the shape of the right end all follow.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { ProgressBar } from './ProgressBar';

const label = 'ランクアップまでの進み具合';
const bar = { height: 32, width: 200, justifyContent: 'center', alignItems: 'center' } as const;
/**
 * The order gives rises and falls in turn, and 100 wraps round to 40.
 */
const percentages = [40, 70, 30, 100];

/** The bar of the point card. It rises from the previous value, and falls at once. */
function Percentage() {
  const [step, setStep] = useState(0);
  const value = percentages[step % percentages.length]!;
  // Adding the length less one keeps the index from going negative: step 0 gives index 3, so 100
  // comes before 40. As 40 is the smaller, the first bar starts at its final value.
  const previous = percentages[(step + percentages.length - 1) % percentages.length]!;
  // The filled part ends in a straight edge until the bar is full. Then it gets a radius of 8,
  // half the height of 16.
  const end = value < 100 ? 0 : 8;
  return (
    <View style={{ backgroundColor: R.Colors.light_grey, gap: 8, padding: 8, width: 216 }}>
      <ProgressBar
        label={label}
        fill={value / 100}
        prefill={Math.min(previous, value) / 100}
        outterWidth={0}
        innerWidth={0}
        showStrikes={false}
        showGlossy={false}
        primaryColor={R.Colors.primary}
        style={{ height: 16 }}
        styleProgressBarMask={{ borderBottomRightRadius: end, borderTopRightRadius: end }}
      />
      <PressArea onPress={() => setStep(step + 1)} style={{ minHeight: 44, justifyContent: 'center' }}>
        <AppText style={{ color: R.Colors.light_black }} text="next value" />
      </PressArea>
    </View>
  );
}

/**
 * At 0.04 the filled part is narrower than the round end: 4 % of the inner width of 192 is about
 * 7.7, and the radius is 12.
 */
function Section() {
  return (
    <>
      {[0, 0.04, 0.5, 1].map((fill) => (
        <State key={fill} name={`filled to ${100 * fill} %`}>
          <ProgressBar label={label} fill={fill} style={bar} />
        </State>
      ))}
      <State name="with a text, large">
        <ProgressBar label={label} fill={0.7} primaryColor={R.Colors.primary} style={[bar, { height: 48 }]}>
          <AppText numberOfLines={1} style={{ color: 'white', fontSize: 21 }} text="ゴールド会員" />
        </ProgressBar>
      </State>
      <State name="plain">
        <Percentage />
      </State>
    </>
  );
}

export const progressBarSection: GallerySection = { name: 'ProgressBars', Section };
