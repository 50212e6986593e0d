/*
 * Draws the page of one member card: its category, its promotion table and a button to buy or use
 * it. The slots take no arguments; they read card, route and colour from the shared `Values` and
 * reach the page's logic through `Actions`. `Heading` and `Card` read `Values` when React renders
 * them, which is after the slot has returned, so the data must still be in place then.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { ColoredButton, type ColoredButtonProps } from '#/uikit/buttons/ColoredButton';
import { AppText } from '#/uikit/text/AppText';

import { SubscriptionDetail, type SubscriptionDetailSlots } from '../SubscriptionDetail';
import { PictureGround } from './PictureGround';
import { PromotionTable } from './PromotionTable';

/**
 * Taken once when the module loads. Whoever fills these tables has to change their fields and keep
 * the objects themselves.
 */
const { Values, Actions } = SubscriptionDetail;

function Heading({ numberOfLines }: { numberOfLines?: number }) {
  const section = Values.props.route?.params?.section;
  if (!section) return null;
  return (
    <View style={styles.heading}>
      <Picture source={section.mediaURL} tintColor={R.Colors.memberIconDarkLight} style={styles.icon} />
      <AppText
        numberOfLines={numberOfLines}
        style={[styles.name, { color: Values.state.color, fontFamily: R.Fonts.memberTitleText }]}
        text={section.name}
      />
    </View>
  );
}

type CardOptions = ComponentProps<typeof PromotionTable>['options'];

function Card({ options }: { options?: CardOptions }) {
  const { data } = Values.props;
  if (!data) return null;
  const sizes = { subtitleSize: 12, titleSize: 16, rowTitleSize: 14, descriptionSize: 8, footerSize: 10 };
  // The layout's options come last and win over the sizes of this page, which in turn win over the
  // defaults of `PromotionTable`.
  return <PromotionTable item={data} color={Values.state.color} options={{ ...sizes, ...options }} />;
}

function Button(props: Pick<ColoredButtonProps, 'title' | 'testID' | 'onClicked' | 'style' | 'borderRadiusSize'>) {
  return (
    <ColoredButton
      {...props}
      usingIndicator
      boldStyle={{ fontFamily: R.Fonts.memberButton }}
      titleColor={R.Colors.memberCardButtonText}
      backgroundColor={R.Colors.memberCardButton}
    />
  );
}

/**
 * The default text applies when `title` is `undefined`, so a layout can pass that to ask for the
 * general wording.
 */
function BuyButton({
  title = R.I18n.t('passport_buy'),
  ...look
}: Pick<ColoredButtonProps, 'title' | 'style' | 'borderRadiusSize'>) {
  // The action is looked up at the press, not at the draw, so one that is set or replaced later is
  // still found.
  return <Button {...look} testID={R.IDs.memberCafeButton} title={title} onClicked={() => Actions.confirmAction?.()} />;
}

const Default: SubscriptionDetailSlots = {
  // Only the mode "use" gives the use button. Any other mode, or none, offers the card for sale.
  ContentView: () => (
    <View style={[styles.page, { backgroundColor: R.Colors.memberCardBackground, padding: R.Dimens.MARGIN_LARGE }]}>
      <Heading numberOfLines={2} />
      <Card />
      {Values.props.screenProps?.mode === 'use' ? (
        <Button title={R.I18n.t('member_use_path_button')} onClicked={Actions.useAction} />
      ) : (
        <BuyButton />
      )}
    </View>
  ),
};

/** On the chain's own picture, with the card's own name on the button. */
const DROVANE: SubscriptionDetailSlots = {
  Background: () => <PictureGround />,
  ContentView() {
    // An absent or empty name leads to an `undefined` title, and `BuyButton` then shows its
    // general text.
    const value = Values.props.data?.customName;
    return (
      <View style={[styles.page, { padding: R.Dimens.MARGIN_LARGE }]}>
        <Card />
        <BuyButton title={value ? R.I18n.t('drovane_passport_buy', { value }) : undefined} />
      </View>
    );
  },
};

const GORVENT: SubscriptionDetailSlots = {
  ContentView() {
    // Without a layout for the edition, all flags are undefined: large padding, a title of size 16
    // with its underline, and the normal button.
    const flags = R.Layout.subscriptionDetailLayout ?? {};
    const { MARGIN_SMALL, MARGIN_LARGE, subcriptionDetailButtonRadius } = R.Dimens;
    const padding = flags.gorventLargeContent ? MARGIN_SMALL : MARGIN_LARGE;
    // The small button is 248 wide in a row of its own with 36 units below it, and the card's
    // bottom margin becomes 16. Otherwise `marginBottom` is passed as `undefined`, and
    // `PromotionTable` falls back to `MARGIN_LARGE`.
    const isSmall = flags.gorventUseSmallButton;
    return (
      <View style={[styles.page, { backgroundColor: R.Colors.memberCardBackground, padding }]}>
        <Heading />
        <Card
          options={{
            titleSize: flags.titleTextSize ?? 16,
            titleStyle: flags.gorventNoUnderLineForTitle && styles.plain,
            marginBottom: isSmall ? 16 : undefined,
          }}
        />
        {isSmall ? (
          <View style={styles.buttonRow}>
            <BuyButton style={styles.smallButton} borderRadiusSize={subcriptionDetailButtonRadius} />
          </View>
        ) : (
          <BuyButton />
        )}
      </View>
    );
  },
};

/**
 * The names must match the keys of `SubscriptionDetail.Layout`, because `fill` in `layouts.ts`
 * walks those keys and copies the layout of the same name into each table.
 */
export const detailLayouts = { Default, DROVANE, GORVENT };

/**
 * `plain` removes the underline that `PromotionTable` puts on titles.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  heading: { alignItems: 'center', flexDirection: 'row', gap: 8, marginBottom: 16 },
  icon: { height: 32, width: 32 },
  name: { flex: 1, fontSize: 16 },
  plain: { textDecorationLine: 'none' },
  buttonRow: { alignItems: 'center', height: 44, marginBottom: 36 },
  smallButton: { width: 248 },
});
