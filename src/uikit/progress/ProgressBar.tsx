import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useLazyRef } from '#/core/hooks/useLazyRef';
import { moveTo } from '#/uikit/motion/motion';

import { Revealed } from './Revealed';
import { shine, Stripes, type StripesLook } from './Stripes';

interface ProgressBarProps {
  /** What the bar moves to, from 0 to 1. */
  fill?: number;
  /** What it begins at, each time that one of both changes. */
  prefill?: number;
  animationDuration?: number;
  primaryColor?: ColorValue;
  outterWidth?: number;
  innerWidth?: number;
  showStrikes?: boolean;
  stripes?: StripesLook;
  showGlossy?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Of the two rims around the bar. */
  styleContainer?: StyleProp<ViewStyle>;
  styleContainerInner?: StyleProp<ViewStyle>;
  styleContainterBar?: StyleProp<ViewStyle>;
  /** Of the part that is filled, and of the colour inside it. */
  styleProgressBarMask?: StyleProp<ViewStyle>;
  styleProgressBar?: StyleProp<ViewStyle>;
  /** What progresses, for screen readers. Without it they pass over the bar. */
  label?: string;
  /** Drawn over the bar. */
  children?: ReactNode;
}

/** Room between the bar's ends and its gloss. */
const GLOSS_INSET = 8;

/** A bar with round ends that fills from the left. */
export function ProgressBar(props: ProgressBarProps) {
  const { fill = 0, prefill = 0, animationDuration = 1000, primaryColor = 'orangered' } = props;
  const { outterWidth = 2, innerWidth = 2, showStrikes = true, showGlossy = true, label } = props;
  const [size, setSize] = useState({ width: 0, height: 0 });
  const fraction = useLazyRef(() => new Animated.Value(prefill));
  useEffect(() => {
    fraction.setValue(prefill);
    const filling = moveTo(fraction, fill, { duration: animationDuration });
    filling.start();
    return () => filling.stop();
    // eslint-disable-next-line react-hooks/exhaustive-deps -- another duration is for the next change
  }, [fraction, fill, prefill]);

  const inset = outterWidth + innerWidth;
  const width = Math.max(0, size.width - 2 * inset);
  const radius = Math.max(0, size.height / 2 - inset);
  const glossWidth = width - 2 * GLOSS_INSET;
  const value = label !== undefined && {
    accessible: true,
    role: 'progressbar' as const,
    'aria-label': label,
    'aria-valuemin': 0,
    'aria-valuemax': 100,
    'aria-valuenow': Math.round(100 * Math.max(0, Math.min(1, fill))),
  };
  return (
    <View
      style={props.style}
      onLayout={({ nativeEvent: { layout } }) => {
        if (layout.width !== size.width || layout.height !== size.height) setSize(layout);
      }}
      {...value}
    >
      <View style={[StyleSheet.absoluteFill, styles.rim, { borderRadius: size.height / 2 }, props.styleContainer]}>
        <View
          style={[
            styles.innerRim,
            { borderRadius: size.height / 2 - outterWidth, margin: outterWidth },
            props.styleContainerInner,
          ]}
        />
      </View>
      <View style={[styles.bar, { borderRadius: radius, inset }, props.styleContainterBar]}>
        <Revealed fraction={fraction} width={width} radius={radius} maskStyle={props.styleProgressBarMask}>
          <View style={[styles.fill, { backgroundColor: primaryColor, borderRadius: radius }, props.styleProgressBar]}>
            {showStrikes && <Stripes width={width} look={props.stripes} />}
          </View>
        </Revealed>
        {showGlossy && glossWidth > 0 && (
          <Revealed fraction={fraction} width={glossWidth} travel={width} radius={4} style={styles.gloss}>
            <LinearGradient colors={shine} style={styles.shine} />
          </Revealed>
        )}
      </View>
      {props.children}
    </View>
  );
}

const styles = StyleSheet.create({
  rim: { backgroundColor: 'rgba(255, 255, 255, 0.25)' },
  innerRim: { backgroundColor: 'rgba(0, 0, 0, 0.5)', flex: 1 },
  bar: { position: 'absolute' },
  fill: { flex: 1, overflow: 'hidden' },
  gloss: { height: 8, left: GLOSS_INSET, opacity: 0.5, position: 'absolute', top: 2 },
  shine: { flex: 1 },
});
