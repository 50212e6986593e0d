/*
 * Draws the lower part of a member's card: the description of earning on top, and below the line
 * either the way to register or the redeem title. The card record alone decides what is shown.
 * Only the button reaches outside: it asks for the form fields of the retailer and moves to the
 * Register page when there are some.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { getFieldsRegister } from '#/action/session/registrationForm';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { MemberData } from '#/database/records/memberData';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { AppText } from '#/uikit/text/AppText';

/** Opens the retailer's registration form, if it has one. */
function RegisterButton({ card }: { card: MemberData }) {
  const dispatch = useAppDispatch();
  const checkConnection = useConnectionCheck();
  const { Colors, Dimens, I18n } = R;
  // Screens up to 320 wide get a smaller font and a lower button.
  const isNarrow = Dimens.MAX_WIDTH <= 320;
  const register = async () => {
    const { retailerId, retailerName: title, lastCheckedInStore } = card;
    // The connection is checked before anything is requested. A card without a retailerId ends
    // here too, as there is no form to ask for.
    if (!checkConnection() || !retailerId) return;
    try {
      const answer = await dispatch(getFieldsRegister(retailerId));
      // A missing or empty list of fields means that there is no form, so the member stays on the
      // card.
      if (!answer?.data.customerData?.length) return;
      // Without a last check-in the storeId is an empty string, not undefined.
      NavigationService.navigate('Register', { retailerId, storeId: lastCheckedInStore?.id ?? '', title });
    } catch (error) {
      // The failure is shown and not passed on, so the promise of register still resolves after a
      // failed request.
      Toast.tellFailure(error);
    }
  };
  // The finally calls done after each outcome, the early returns included. Without it the button
  // would not learn that the work has ended.
  return (
    <ColoredButton
      title={I18n.t('title_please_register')}
      titleColor={Colors.primary}
      fontSize={isNarrow ? 14 : 16}
      usingIndicator
      waitingComplete
      onClicked={(done) => void register().finally(done)}
      style={[styles.button, { borderColor: Colors.primary, height: isNarrow ? 36 : 44 }]}
    />
  );
}

/** How points are earned, and what they are good for. */
export function CardBottom({ card }: { card: MemberData }) {
  const { Colors, Dimens } = R;
  // Both halves keep their place when empty, so the line stays in the middle. An unregistered card
  // shows the button even if it has a redeemTitle; a registered one shows the title, if there is
  // any.
  const { exchangeDescription, redeemTitle, registered, tierInfoHexColor } = card;
  return (
    <View style={styles.bottom}>
      <Svg width={27} height={9} style={styles.notch}>
        <Path d="M0.282,0.36 H26.538 L15,8 Q13.41,9.4 11.8,8 Z" fill={tierInfoHexColor ?? '#FFC700'} />
      </Svg>
      <View style={styles.half}>
        {!!exchangeDescription && <AppText numberOfLines={2} style={styles.text} text={exchangeDescription} />}
      </View>
      <View style={[styles.line, { backgroundColor: Colors.grey, marginHorizontal: Dimens.MARGIN_MEDIUM }]} />
      <View style={styles.half}>
        {!registered && <RegisterButton card={card} />}
        {registered && !!redeemTitle && <AppText numberOfLines={1} style={styles.text} text={redeemTitle} />}
      </View>
    </View>
  );
}

/**
 * The notch starts 1 above the edge so that it joins the coloured part without a gap. With flex 2
 * here and 3 in CardTop, a shared height of 500 splits into 200 and 300.
 */
const styles = StyleSheet.create({
  bottom: { backgroundColor: 'white', borderBottomLeftRadius: 12, borderBottomRightRadius: 12, flex: 2 },
  notch: { alignSelf: 'center', position: 'absolute', top: -1 },
  half: { alignItems: 'center', flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  text: { fontSize: 14, textAlign: 'center' },
  line: { height: StyleSheet.hairlineWidth },
  button: { borderRadius: 4, borderWidth: StyleSheet.hairlineWidth },
});
