/*
 * Arranges the buttons of the card in rows. BottomButtons, ScanRow and pyramid first check the
 * registration and offer only the registration button until it is done; after that, the template
 * or the caller decides what follows. Components get the card from the context, while featureRow
 * and pyramid are plain functions that take it as an argument and return arrays, whose elements
 * need keys.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { T } from '#/template/registry';

import {
  CouponButton,
  EarnStampButton,
  ExchangeButton,
  MemberCardUseButton,
  RegisterButton,
  ScanButton,
  WelcomeGiftPanel,
} from './cardButtons';
import { type Card, useCard } from './cardContext';
import { featureButtons, PinButton, WebPageButton } from './featureButtons';
import { TakeoutButton } from './shopButtons';

/**
 * The style of the caller comes last and can therefore replace the padding.
 */
function Row({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  return <View style={[styles.row, { padding: R.Dimens.PADDING_MEDIUM }, style]}>{children}</View>;
}

const Gap = () => <View style={{ width: R.Dimens.PADDING_MEDIUM }} />;

/** If the edition has a feature button, the icons of all buttons stand above their titles. */
export const hasVerticalButtons = (): boolean =>
  R.Constants.useVerticalButtonAtPointView || Boolean(T.Point.Template.FeatureBottomButton);

function LeftFeature(): ReactNode {
  // An edition without a point layout gets an empty object, so both sets of extra props are simply
  // undefined.
  const { webPageButtonProps, getPinButtonProps } = R.Layout.pointLayout ?? {};
  switch (T.Point.Template.FeatureBottomButton) {
    case 'welcomeGift':
      return <WelcomeGiftPanel />;
    case 'pointExchange':
      return <ExchangeButton />;
    case 'webPage':
      return <WebPageButton url={R.Constants.webPageBottomButtonUrl} extra={webPageButtonProps} />;
    case 'takeout':
      return <TakeoutButton />;
    case 'getPin':
      return <PinButton extra={getPinButtonProps} />;
    // An unknown value draws nothing here, but featureRow still reserves the left half for it,
    // because it tests only whether a value is set.
    default:
      return null;
  }
}

/** The edition's feature button, and beside it the other buttons. */
export function featureRow(card: Card, hasShadow = false): ReactNode[] {
  const vertical = hasVerticalButtons();
  // React skips the entries that are false or undefined. Both groups have flex 1 and share the
  // width equally; without a feature button, the list takes the whole row. The gap exists only in
  // the vertical look, and a layout can remove it.
  return [
    T.Point.Template.FeatureBottomButton && (
      <View key="left_feature" style={styles.buttons}>
        <LeftFeature />
      </View>
    ),
    vertical && !R.Layout.removePointBottomButtonSpace && <Gap key="view_space1" />,
    <View key="list_button" style={styles.buttons}>
      {featureButtons(card, { hasShadow, vertical })}
    </View>,
  ];
}

/** The buttons below the card. A member who has not registered yet sees only the registration button. */
export function BottomButtons(): ReactNode {
  // The order of the checks sets the priority: registration first, then the member card, then the
  // feature row. If the template turns on both of the last two, only the member card button
  // appears.
  const card = useCard();
  const { ShowSubscriptionButton, ShowFeatureButton } = T.Point.Template;
  if (!card.valNotDrawRegisterButton) {
    return (
      <Row>
        <RegisterButton />
      </Row>
    );
  }
  if (ShowSubscriptionButton) {
    return (
      <Row>
        <MemberCardUseButton />
      </Row>
    );
  }
  return ShowFeatureButton ? <Row style={styles.spread}>{featureRow(card)}</Row> : null;
}

interface ScanRowProps {
  style?: StyleProp<ViewStyle>;
  title?: string;
  horizontalInset?: number;
  hasShadow?: boolean;
}

/** The scan button instead of all others. */
export function ScanRow({ style, ...button }: ScanRowProps): ReactNode {
  // Here style belongs to the row, and the remaining props go to the scan button alone.
  const { valNotDrawRegisterButton: isRegistered } = useCard();
  if (!isRegistered) {
    return (
      <Row style={style}>
        <RegisterButton />
      </Row>
    );
  }
  if (!T.Point.Template.ShowQRButton) return null;
  return (
    <Row style={style}>
      <ScanButton {...button} />
    </Row>
  );
}

/** The stamp button above those for coupons and rewards. */
export function pyramid({ valNotDrawRegisterButton: isRegistered }: Card, hasShadow = false): ReactNode[] {
  // Before registration, a stretching empty view takes the place that the other buttons leave.
  if (!isRegistered) {
    return [
      <Row key="list_button">
        <RegisterButton hasShadow={hasShadow} />
      </Row>,
      <View key="rest" style={styles.rest} />,
    ];
  }
  return [
    <EarnStampButton key="button_earn_stamp" hasShadow={hasShadow} />,
    <Row key="list_button" style={styles.spread}>
      <View style={styles.buttons}>
        <CouponButton hasShadow={hasShadow} />
        <Gap />
        <ExchangeButton hasShadow={hasShadow} />
      </View>
    </Row>,
  ];
}

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row' },
  spread: { alignItems: 'center', justifyContent: 'space-evenly' },
  buttons: { alignItems: 'center', flex: 1, flexDirection: 'row' },
  rest: { flex: 1 },
});
