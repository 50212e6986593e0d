/*
 * Shows rings, points and animated texts in the gallery. Some samples are fixed, while others sit
 * in a wrapper that holds a step and passes the current value to a render function. A press
 * therefore changes a prop of a component that stays mounted, which lets it move from the old
 * value to the new one.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { AnimationText } from '#/uikit/text/AnimationText';
import { AppText } from '#/uikit/text/AppText';
import { ParagraphText } from '#/uikit/text/ParagraphText';

import { AnimatedCircularProgress } from './AnimatedCircularProgress';
import { CircularProgress } from './CircularProgress';

/**
 * The sweep angle also picks the rotation: 90 for an open arc, and -90 for a full ring. An angle
 * of 0 counts as none.
 */
function Ring({ fill, arcSweepAngle }: { fill: number; arcSweepAngle?: number }) {
  return (
    <CircularProgress
      size={96}
      width={8}
      rotation={arcSweepAngle ? 90 : -90}
      arcSweepAngle={arcSweepAngle}
      fill={fill}
      backgroundColor={R.Colors.progressPointBar}
      tintColor={R.Colors.progressPointBarTint}
    />
  );
}

/** Each press of the button below shows the next value. */
function Changing({ values, children }: { values: number[]; children: (value: number) => ReactNode }) {
  // The step only grows, and the remainder wraps it: with three values, step 3 shows the first
  // again. An empty list has no remainder to look up, so 0 is passed on.
  const [step, setStep] = useState(0);
  return (
    <>
      {children(values[step % values.length] ?? 0)}
      <PressArea onPress={() => setStep(step + 1)} style={{ minHeight: 44, justifyContent: 'center' }}>
        <AppText text="next value" />
      </PressArea>
    </>
  );
}

/**
 * The rings take their fill in percent, from 0 to 100, unlike the progress bar with its 0 to 1.
 * The counting sample goes from three digits to four and then to one, inside a bordered box of
 * fixed width, so that a shift of the number or its unit is easy to see.
 */
export const progressSection: GallerySection = {
  name: 'Progress',
  Section: () => {
    // Both text styles are built during the render, so the fonts and the colour are looked up then
    // and not when the module loads. The samples with points share them.
    const unit = { fontFamily: R.Fonts.pointUnit, fontSize: 16 };
    const point = { fontFamily: R.Fonts.point, fontSize: 32, color: R.Colors.primary };
    return (
      <>
        {[0, 50, 100].map((fill) => (
          <State key={fill} name={`ring ${fill} %`}>
            <Ring fill={fill} />
          </State>
        ))}
        <State name="open arc 70 %">
          <Ring fill={70} arcSweepAngle={270} />
        </State>
        <State name="ring that springs">
          <Changing values={[20, 80, 60]}>
            {(fill) => <AnimatedCircularProgress size={96} width={8} rotation={-90} fill={fill} tintColor="#00805A" />}
          </Changing>
        </State>
        <State name="number with unit">
          <PointUnitText title="あと " point={12345} pointStyle={point} unit="ポイント" unitStyle={unit} />
        </State>
        <State name="counting, floating unit">
          <Changing values={[980, 1250, 7]}>
            {(value) => (
              <View style={{ width: 240, alignItems: 'center', borderWidth: 1, borderColor: '#D5D5D5' }}>
                <PointUnitText animated isFloatingUnitText point={value} pointStyle={point} unit="P" unitStyle={unit} />
              </View>
            )}
          </Changing>
        </State>
        <State name="four digits">
          <AnimationText text={7} padStartValueLength={4} style={point} />
        </State>
        <State name="paragraphs">
          <ParagraphText text={'一行目の文章です。\n二行目の文章です。\n三行目の文章です。'} paragraph={12} />
        </State>
      </>
    );
  },
};
