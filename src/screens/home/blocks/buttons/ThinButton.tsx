/*
 * Draws a low button with one line of text, whose look depends on `type`. `lookOf` picks the
 * styles for the box and the text, and `ThinButton` puts the caller's styles over them. Three
 * small hooks supply title, test ID and action, so the history, exchange and rank detail blocks
 * all share this one component.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { useHomeActions } from '../../homeActionsContext';
import { block } from '../block';

/**
 * `style` is applied after the look of the type and can override it, as can `textStyle` for the
 * text.
 */
interface ThinButtonProps {
  title: string;
  testID?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  type?: 'default' | 'pruvik';
}

/**
 * Runs at each render, so colours, fonts and sizes are read from the registry when they are needed
 * and not when the module loads.
 */
function lookOf(type: ThinButtonProps['type']): { box?: ViewStyle; text?: TextStyle } {
  const { Colors, Dimens, Fonts } = R;
  // A filled box with its text at the right edge.
  if (type === 'default') {
    return {
      box: { ...styles.filled, backgroundColor: Colors.homeFeatureButton },
      text: { color: Colors.homeFeatureButtonText, fontFamily: Fonts.homeFeatureButtonText, fontSize: 12 },
    };
  }
  // A white frame with centred text. Box and text grow together with the device: 24 with 12, 26
  // with 14 and 28 with 16.
  if (type === 'pruvik') {
    return {
      box: { ...styles.framed, height: Dimens.DeviceSize({ small: 24, large: 28, default: 26 }) },
      text: {
        color: 'white',
        fontFamily: Fonts.regular,
        fontSize: Dimens.DeviceSize({ small: 12, large: 16, default: 14 }),
      },
    };
  }
  // A type outside the known words gives plain text without a box, still pressable.
  return {};
}

/** A slim button between lines of text. */
export function ThinButton({ title, testID, onPress, style, textStyle, type = 'default' }: ThinButtonProps) {
  const { box, text } = lookOf(type);
  // `hitSlop` adds 10 on each side, so a box 24 high reacts to touches over 44. The limit of 1.2
  // keeps enlarged text within the fixed height: 12 grows to 14.4 at most.
  return (
    <PressArea testID={testID} hitSlop={10} onPress={onPress} style={[styles.button, box, style]}>
      <AppText maxFontSizeMultiplier={1.2} numberOfLines={1} style={[text, textStyle]} text={title} />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  // Its area for touches covers the lines below it. Without this, they would take those touches.
  button: { zIndex: 1 },
  filled: {
    alignItems: 'flex-end',
    borderRadius: 8,
    height: 24,
    justifyContent: 'center',
    paddingRight: 8,
    width: '100%',
  },
  framed: {
    alignItems: 'center',
    borderColor: 'white',
    borderRadius: 5,
    borderWidth: 1,
    justifyContent: 'center',
    width: '100%',
  },
});

/**
 * The hook for the actions is called inside the object, which is fine as it runs in every render.
 */
function useHistoryButton() {
  return {
    title: R.I18n.t('home_point_history'),
    testID: R.IDs.pointHistoryButton,
    onPress: useHomeActions().openPointHistory,
  };
}

function useExchangeButton() {
  return {
    title: R.I18n.t('home_point_exchange'),
    testID: R.IDs.exchangeGiftButton,
    onPress: useHomeActions().openPointExchange,
  };
}

function useRankDetailButton() {
  return {
    title: R.I18n.t('home_rank_detail'),
    testID: R.IDs.rankDetailButton,
    onPress: useHomeActions().openRankDetail,
  };
}

/**
 * The tree can still choose the look, as the gallery does with `history_button` and the type
 * `pruvik`.
 */
export const historyButtonBlock = block(ThinButton, useHistoryButton);
export const pointExchangeButtonBlock = block(ThinButton, useExchangeButton);
export const rankDetailButtonBlock = block(ThinButton, useRankDetailButton);
