/*
 * Draws one row of a card: the uses left, a button, and whatever EndOfUse renders for the product.
 * UseRow derives two figures from the card and the product, and the rest follows from them. The
 * sign of the remaining time drives the label, the colours and the disabled state, so these must
 * go on reading the same value to stay in step.
 */
import { StyleSheet, View } from 'react-native';

import { ellipsisString } from '#/core/utils/text';
import { R } from '#/resource/registry';
import { usageOf } from '#/store/selectors/cardUses';
import type { SubscriptionRecord } from '#/store/slices/subscription';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { AppText } from '#/uikit/text/AppText';
import { I18nText } from '#/uikit/text/I18nText';

import { SubscriptionMain } from '../../SubscriptionMain';
import { remainTimeOf, usesLeft } from '../stateOfUse';
import { EndOfUse } from './EndOfUse';

const { Actions } = SubscriptionMain;

/**
 * Above 0 a use is running, 0 means ready and below 0 used up: 90 gives the in-use pair, 0 the
 * active ground and −1 the disabled ground, the last two with white text.
 */
function colorsOf(remaining: number) {
  const { Colors } = R;
  if (remaining > 0) return { ground: Colors.memberCardInUsingButton, text: Colors.memberCardButtonText };
  return { ground: remaining < 0 ? Colors.memberCardDisableButon : Colors.memberCardActiveButton, text: Colors.white };
}

function UsesLeft({ value }: { value: number }) {
  const { Colors, Fonts } = R;
  const color = value > 0 ? Colors.memberCommingNumber : Colors.memberCardDisableText;
  return (
    <I18nText
      text="comming_after"
      textStyle={[styles.usesText, { color, fontFamily: Fonts.memberCommingText }]}
      opts={{
        // Passed as a function so that the number can be an element with its own size and font
        // inside the translated sentence.
        value: () => (
          <AppText style={[styles.uses, { color, fontFamily: Fonts.memberCommingNumber }]} text={String(value)} />
        ),
      }}
    />
  );
}

/** One product of a card: how often it can still be used, and the button to use it. */
export function UseRow({ card, productId, title }: { card: SubscriptionRecord; productId: string; title?: string }) {
  const { useSubscriptionOnClicked: pressOf } = Actions;
  // Undefined hides the count but 0 is still shown, so the row compares with undefined instead of
  // testing for truth.
  const left = usesLeft(usageOf(card, productId));
  const remaining = remainTimeOf(card, productId);
  // A used-up product (−1) gets the same label as a ready one; the ground colour and the disabled
  // button set it apart.
  const label = R.I18n.t(remaining > 0 ? 'memberCardInUsingButtonText' : 'member_use_path_button');
  const { ground, text } = colorsOf(remaining);
  return (
    <View style={styles.row}>
      {left !== undefined && <UsesLeft value={left} />}
      <ColoredButton
        usingIndicator
        testID={R.IDs.memberCafeButton}
        numberOfLines={2}
        title={title ? `${ellipsisString(title, 18, '...')}\n${label}` : label}
        fontSize={title ? 12 : 16}
        titleStyle={{ lineHeight: title ? 14 : 18 }}
        boldStyle={{ fontFamily: R.Fonts.memberCommingText }}
        titleColor={text}
        backgroundColor={ground}
        disabled={remaining < 0}
        hitSlop={6}
        style={styles.button}
        onClicked={() => pressOf?.(card, undefined, productId)()}
      />
      <EndOfUse productId={productId} remaining={remaining} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'flex-end', flexDirection: 'row', justifyContent: 'center', marginTop: 8 },
  uses: { fontSize: 24 },
  usesText: { fontSize: 12 },
  button: { flexShrink: 0, height: 32, marginLeft: 16, width: 153 },
});
