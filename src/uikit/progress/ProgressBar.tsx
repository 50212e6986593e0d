import { LinearGradient } from 'expo-linear-gradient';
import { Component, type ReactNode } from 'react';
import {
  Animated,
  type ColorValue,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { moveTo } from '#/uikit/motion/motion';

import { Revealed } from './Revealed';
import { shine, Stripes, type StripesLook } from './Stripes';

interface ProgressBarProps {
  /** The value to which the bar moves, from 0 to 1. */
  fill?: number;
  /** The value at which the bar starts, each time `fill` or `prefill` changes. */
  prefill?: number;
  animationDuration?: number;
  primaryColor?: ColorValue;
  outterWidth?: number;
  innerWidth?: number;
  showStrikes?: boolean;
  stripes?: StripesLook;
  showGlossy?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Style of the outer rim. `styleContainerInner` is for the inner one. */
  styleContainer?: StyleProp<ViewStyle>;
  styleContainerInner?: StyleProp<ViewStyle>;
  styleContainterBar?: StyleProp<ViewStyle>;
  /** Style of the filled part. `styleProgressBar` is for the colour inside it. */
  styleProgressBarMask?: StyleProp<ViewStyle>;
  styleProgressBar?: StyleProp<ViewStyle>;
  /** Name for screen readers. Without it, they skip the bar. */
  label?: string;
  /** Drawn over the bar. */
  children?: ReactNode;
}

/** Space between the bar's ends and its gloss. */
const GLOSS_INSET = 8;

interface ProgressBarState {
  width: number;
  height: number;
  /** The filled part of the bar, from 0 to 1. */
  animatedValue: Animated.Value;
}

/** A bar with round ends that fills from the left. A class, so that editions can derive bars with other stripes. */
export class ProgressBar extends Component<ProgressBarProps, ProgressBarState> {
  state: ProgressBarState = { width: 0, height: 0, animatedValue: new Animated.Value(this.props.prefill ?? 0) };
  private filling?: Animated.CompositeAnimation;

  componentDidMount(): void {
    this.setProgress(this.props.fill ?? 0);
  }

  componentDidUpdate(before: ProgressBarProps): void {
    const { fill = 0, prefill = 0 } = this.props;
    if (fill !== (before.fill ?? 0) || prefill !== (before.prefill ?? 0)) this.setProgress(fill, prefill);
  }

  componentWillUnmount(): void {
    this.filling?.stop();
  }

  /** Moves the bar to `target`, from `start` or from its current value. */
  setProgress(target: number, start?: number): void {
    const { animatedValue } = this.state;
    this.filling?.stop();
    if (start !== undefined) animatedValue.setValue(start);
    this.filling = moveTo(animatedValue, target, { duration: this.props.animationDuration ?? 1000 });
    this.filling.start();
  }

  _onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent): void => {
    const { width, height } = layout;
    if (width !== this.state.width || height !== this.state.height) this.setState({ width, height });
  };

  /** The pattern on the colour of the bar, which has this width. */
  _renderStrikes(width: number): ReactNode {
    return <Stripes width={width} look={this.props.stripes} />;
  }

  _renderGlossy(width: number): ReactNode {
    const glossWidth = width - 2 * GLOSS_INSET;
    if (glossWidth <= 0) return null;
    const { animatedValue } = this.state;
    return (
      <Revealed fraction={animatedValue} width={glossWidth} travel={width} radius={4} style={styles.gloss}>
        <LinearGradient colors={shine} style={styles.shine} />
      </Revealed>
    );
  }

  render() {
    const { props } = this;
    const { fill = 0, primaryColor = 'orangered', outterWidth = 2, innerWidth = 2, label } = props;
    const { showStrikes = true, showGlossy = true } = props;
    const { height, animatedValue } = this.state;
    const inset = outterWidth + innerWidth;
    const width = Math.max(0, this.state.width - 2 * inset);
    const radius = Math.max(0, height / 2 - inset);
    const value = label !== undefined && {
      accessible: true,
      role: 'progressbar' as const,
      'aria-label': label,
      'aria-valuemin': 0,
      'aria-valuemax': 100,
      'aria-valuenow': Math.round(100 * Math.max(0, Math.min(1, fill))),
    };
    return (
      <View style={props.style} onLayout={this._onLayout} {...value}>
        <View style={[StyleSheet.absoluteFill, styles.rim, { borderRadius: height / 2 }, props.styleContainer]}>
          <View
            style={[
              styles.innerRim,
              { borderRadius: height / 2 - outterWidth, margin: outterWidth },
              props.styleContainerInner,
            ]}
          />
        </View>
        <View style={[styles.bar, { borderRadius: radius, inset }, props.styleContainterBar]}>
          <Revealed fraction={animatedValue} width={width} radius={radius} maskStyle={props.styleProgressBarMask}>
            <View
              style={[styles.fill, { backgroundColor: primaryColor, borderRadius: radius }, props.styleProgressBar]}
            >
              {showStrikes && this._renderStrikes(width)}
            </View>
          </Revealed>
          {showGlossy && this._renderGlossy(width)}
        </View>
        {props.children}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  rim: { backgroundColor: 'rgba(255, 255, 255, 0.25)' },
  innerRim: { backgroundColor: 'rgba(0, 0, 0, 0.5)', flex: 1 },
  bar: { position: 'absolute' },
  fill: { flex: 1, overflow: 'hidden' },
  gloss: { height: 8, left: GLOSS_INSET, opacity: 0.5, position: 'absolute', top: 2 },
  shine: { flex: 1 },
});
