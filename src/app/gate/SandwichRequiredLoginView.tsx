/*
 * Draws the sign-in prompt as one scrollable card with two layers, each made of a title, a text
 * and a button. `CheckLoginWrapper` shows it in place of the usual prompt if the edition's layout
 * asks for it. The one `onPress` from the gate goes to both layers, and the card's width is worked
 * out once and handed down to them.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { AppText } from '#/uikit/text/AppText';

interface LayerProps {
  title: string;
  content: string;
  button: string;
  /**
   * The layer's full width, including its padding of 16 on either side.
   */
  width: number;
  /**
   * Set on the first layer only, so that a lookup by this id finds a single button.
   */
  testID?: string;
  onPress: () => void;
}

/**
 * Editions without their own colours for this button, or with empty ones, get those of the point
 * view.
 */
function SandwichLayer({ title, content, button, width, testID, onPress }: LayerProps) {
  const { Colors } = R;
  return (
    <View style={[styles.layer, { width }]}>
      <AppText style={[styles.text, { color: Colors.light_black, fontFamily: R.Fonts.bold }]} text={title} />
      <AppText style={[styles.text, { color: Colors.light_black }]} text={content} />
      <ColoredButton
        testID={testID}
        title={button}
        fontSize={17}
        titleColor={Colors.requireLoginButtonText || Colors.pointViewButtonText}
        backgroundColor={Colors.requireLoginButton || Colors.pointViewButtonBackground}
        style={[styles.button, { minHeight: R.Dimens.ButtonHeight, minWidth: width - 64 }]}
        onClicked={onPress}
      />
    </View>
  );
}

/** A prompt with two reasons to sign in. Both buttons do the same. */
export function SandwichRequiredLoginView({ onPress }: { onPress: () => void }) {
  // With a `MAX_WIDTH` of 375, card and layers are 311 wide, 279 remain inside the padding, and
  // the button takes at least 247.
  const width = R.Dimens.MAX_WIDTH - 64;
  return (
    // The card is higher than small phones.
    <ScrollView contentContainerStyle={styles.centre}>
      <View style={[styles.card, { width, boxShadow: `0px 2px 8px ${R.Colors.requireLoginShadow}` }]}>
        <SandwichLayer
          title={R.I18n.t('sandwichRequireLoginTitle_01')}
          content={R.I18n.t('sandwichRequireLoginContent_01')}
          button={R.I18n.t('sandwichRequireLoginButton_01')}
          testID={R.IDs.requireLoginButton}
          {...{ width, onPress }}
        />
        <SandwichLayer
          title={R.I18n.t('sandwichRequireLoginTitle_02')}
          content={R.I18n.t('sandwichRequireLoginContent_02')}
          button={R.I18n.t('sandwichRequireLoginButton_02')}
          {...{ width, onPress }}
        />
      </View>
    </ScrollView>
  );
}

/**
 * `flexGrow` stretches the content to the height of the scroll view, without which a short card
 * would stay at the top.
 */
const styles = StyleSheet.create({
  centre: { alignItems: 'center', flexGrow: 1, justifyContent: 'center', paddingVertical: 8 },
  card: {
    backgroundColor: 'white',
    borderRadius: 8,
    gap: 32,
    paddingVertical: 20,
  },
  layer: { alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  text: { fontSize: 16, textAlign: 'center' },
  // Grows with the member's text size.
  button: { flexShrink: 0, height: 'auto', maxWidth: '100%', padding: 4, width: 'auto' },
});
