/*
 * Draws the standard layout of the point card in three blocks: a top with the name and numbers, a
 * middle with the rank, and a lower end with logos and buttons. Account data comes from useCard,
 * so the blocks must stand below a CardProvider. The template T decides which parts appear, and R
 * supplies sizes, colours and texts. Both are read while rendering, which is why their values
 * stand in the component bodies and not in the style sheet. The middle block also keeps some
 * state, the measured room that limits the size of the ring.
 */
import { type ReactNode, useState } from 'react';
import { FlatList, type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { NavigationService } from '#/core/navigation/NavigationService';
import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { firstAccount } from '#/store/selectors/membership';
import { headerHeight } from '#/template/point/headerHeight';
import { T } from '#/template/registry';
import { GradientButton } from '#/uikit/buttons/GradientButton';
import { BorderPanel } from '#/uikit/layout/BorderPanel';

import { BottomButtons } from './buttonRows';
import { useCard } from './cardContext';
import { Balance, Visited } from './cardNumbers';
import { CurrentPointTitle, RankTitle, RedeemRules, TierName, ValidDate } from './cardTexts';
import { CustomerName } from './CustomerName';
import { FittedLine } from './FittedLine';
import { Logo, SubLogos } from './logos';
import { ProgressPanel, TierIcon } from './panels';
import { ProductLabel } from './ProductLabel';
import { FullRankInfo } from './RankInfo';
import { RankingButton } from './RankingButton';

/** Height of the bar and the gap below a top that has its own background. */
export const bandHeight = () => R.Dimens.PADDING_MEDIUM + 4;

/** The logo above the member's name. */
export function TopLogo() {
  const { valNotDrawRegisterButton: isRegistered } = useCard();
  const { LogoPosition, TopPointLogoSize } = T.Point.Template;
  if (LogoPosition !== T.Point.LOGO_POSITION.TOP) return null;
  // On small heights the logo is left out but its container stays, so registered members still get
  // the margin above the next block.
  return (
    <View style={[styles.centred, { marginBottom: isRegistered ? R.Dimens.MARGIN_SMALL : 0 }]}>
      {!R.Dimens.isSmallHeight && <Logo style={TopPointLogoSize} />}
    </View>
  );
}

function Numbers() {
  const { state, props, currencies } = useCard();
  const { ShowVisitedView, ShowRedeemBalance, ShowValidate } = T.Point.Template;
  const { usePurchaseCountInsteadOfVisit, CurrencyForVisitedView } = T.Point.Template;
  const { isRatioEqualOrSmallerThanNormal, pointViewFirstCurrencyWidthPercent, MAX_WIDTH } = R.Dimens;
  // The two cells share MAX_WIDTH. With a width of 300 and 60 percent, the balance gets 180 and
  // the visits get the remaining 120. Without the visits the share is 100, so the balance takes
  // all 300 and the cell for visits shrinks to 0.
  const share = ShowVisitedView ? pointViewFirstCurrencyWidthPercent : 100;
  const balanceWidth = (MAX_WIDTH * share) / 100;
  const visitWidth = MAX_WIDTH - balanceWidth;
  const isTight = ShowVisitedView && isRatioEqualOrSmallerThanNormal;
  // Smaller fonts are needed only when two numbers share the line on a screen with the ratio flag.
  // Otherwise the result is undefined, and the styles that the texts have by themselves stay in
  // force.
  const sized = (fontSize: number) => (isTight ? { fontSize } : undefined);
  // The purchase count falls back to 0 when there is no first account. A currency that is not in
  // the map stays undefined instead, and Visited then draws nothing.
  const visits = usePurchaseCountInsteadOfVisit
    ? { value: firstAccount(props)?.account.purchaseCount ?? 0 }
    : currencies[CurrencyForVisitedView];
  // The second row repeats the widths of the first. Its empty view is as wide as the visits, which
  // pushes the date and the rules under the balance.
  return (
    <>
      <View style={[styles.cells, styles.numbers]}>
        <FittedLine width={visitWidth}>
          <Visited currency={visits} containerStyle={styles.number} />
        </FittedLine>
        {ShowRedeemBalance && (
          <FittedLine width={balanceWidth}>
            <Balance
              account={state}
              viewStyle={styles.number}
              valueStyle={sized(40)}
              unitStyle={sized(24)}
              isValueCentred={!ShowVisitedView}
            />
          </FittedLine>
        )}
      </View>
      <View style={[styles.cells, os.branch === 'android' && styles.lowered]}>
        <View style={{ width: visitWidth }} />
        <View style={[styles.centred, { width: balanceWidth }]}>
          {ShowValidate && <ValidDate account={state} style={sized(10)} />}
          <RedeemRules />
        </View>
      </View>
    </>
  );
}

/** The member's name above their visits and points. */
export function BaseTop() {
  const { state, props, valNotDrawRegisterButton: isRegistered } = useCard();
  const { ShowCustomerName, BorderTopView, ShowSubBackgroundOnTop } = T.Point.Template;
  const { Colors, Dimens, Enums } = R;
  // Visitors get no top at all. The return stands after useCard, because hooks must run in the
  // same order at each render.
  if (!props.user.isLoggedIn) return null;
  // The full height of the header, from which the limits below are derived. With a header of 200
  // and PADDING_MEDIUM of 16, the bordered panel is 200 - 32 = 168 high, and its margins of 16
  // fill it up to 200 again. With a separate background, the block itself may be at most 200 - (16
  // + 4) = 180 high.
  const height = headerHeight();
  const content = (
    <View style={[styles.centred, styles.wide]}>
      {ShowCustomerName ? <CustomerName account={state} /> : <CurrentPointTitle />}
      <Numbers />
    </View>
  );
  // The logo gives way only if both things come together: the member is not registered yet, and
  // the screen has the ratio flag. The content is the same with and without the border.
  return (
    <View
      style={[
        styles.top,
        {
          backgroundColor: Colors.backgroundCurrentPoint,
          maxHeight: ShowSubBackgroundOnTop ? height - bandHeight() : height,
        },
      ]}
    >
      {(isRegistered || !Dimens.isRatioEqualOrSmallerThanNormal) && <TopLogo />}
      {BorderTopView ? (
        <BorderPanel
          borderColor={Colors.pointBorderColor1}
          borderStyle={Enums.BORDER_STYLE.Thin}
          height={height - 2 * Dimens.PADDING_MEDIUM}
          width={Dimens.MAX_WIDTH - 2 * Dimens.PADDING_MEDIUM}
          style={[styles.bordered, { backgroundColor: Colors.pointBackground1, margin: Dimens.PADDING_MEDIUM }]}
        >
          {content}
        </BorderPanel>
      ) : (
        content
      )}
    </View>
  );
}

/** The member cards that were used since the sign-in. */
function UsedProducts({ products }: { products: readonly { id: string; title?: string }[] }) {
  // An inverted list starts at its lower end, so the first product stands at the bottom and later
  // ones stack up above it. The product ids serve as keys and must therefore differ from each
  // other.
  return (
    <View style={styles.labels}>
      <FlatList
        inverted
        scrollEnabled={false}
        data={products}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <ProductLabel product={item} />}
        ItemSeparatorComponent={LabelGap}
      />
    </View>
  );
}

/**
 * Defined outside the component that uses it, so that its identity stays the same between renders.
 * An inline function would be a new component type each time, and the gaps would be mounted again.
 */
const LabelGap = () => <View style={styles.labelGap} />;

/**
 * The overlay covers the whole panel, but its "box-none" lets touches on the empty area reach what
 * lies below. Only the button itself reacts.
 */
function MemberCardsButton() {
  const { MAX_WIDTH, MARGIN_MEDIUM } = R.Dimens;
  return (
    <View style={[styles.overlay, styles.atBottom]}>
      <View style={{ marginHorizontal: MARGIN_MEDIUM }}>
        <GradientButton
          colorOpacity={0.6}
          title={R.I18n.t('subscription_button')}
          onPress={() => NavigationService.navigate('SubscriptionFlow')}
          style={{ width: MAX_WIDTH - 2 * MARGIN_MEDIUM }}
        />
      </View>
    </View>
  );
}

/**
 * The default picture also replaces an empty string, which "??" would let through.
 */
const TierImage = ({ source }: { source?: string }) => (
  <View style={[styles.tierImage, { paddingHorizontal: R.Dimens.PADDING_MEDIUM }]}>
    <Picture source={source || R.Images.ic_board_default} resizeMode="contain" style={styles.filling} />
  </View>
);

/** The member's rank, in a ring that shows the progress to the next one. */
export function BaseContent({ children }: { children: ReactNode }) {
  const { state, products } = useCard();
  const { useTierImage, LogoPosition, BottomPointLogoContainerStyle, BottomPointLogoMaxSize } = T.Point.Template;
  // Infinity means that no limit is known. The first render therefore uses the full CircleSize,
  // until the layout has been measured.
  const [room, setRoom] = useState(Infinity);
  // With a CircleSize of 240 and a MARGIN_SMALL of 8, a panel of 200 sets the room to 192, and the
  // ring shrinks to 192. A panel of 300 sets the room back to Infinity, so the ring returns to
  // 240.
  const ringSize = Math.min(R.Dimens.CircleSize, room);
  // On short phones, some layouts leave less room for the ring.
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setRoom(layout.height < R.Dimens.CircleSize ? layout.height - R.Dimens.MARGIN_SMALL : Infinity);
  // Despite their prefix, these are plain values and not hooks, so they may be used in conditions.
  const { useSubscriptionFlowAtCMS, useSubscriptionButtonType, shouldShowBottomLogoAtPointView } = R.Constants;
  const { SUBSCRIPTION_BUTTON_TYPE } = R.Enums;
  // Keeps the order of the used ids and drops those without a known product. For the ids a, x and
  // b, where x is not among the products, the labels show a and b.
  const used = state.usedProductIds.flatMap((id) => products.find((product) => product.id === id) ?? []);
  const hasLabels =
    used.length > 0 && useSubscriptionFlowAtCMS && useSubscriptionButtonType === SUBSCRIPTION_BUTTON_TYPE.LABEL;
  // Labels and the lower logo would compete for the same room, so the logo is drawn only if there
  // are no labels.
  const hasLogo = LogoPosition === T.Point.LOGO_POSITION.BOTTOM && shouldShowBottomLogoAtPointView;
  // Goes into the centre of the ring and is not shown with a tier image. For a ring of 240, the
  // hints may be 0.75 * 240 = 180 wide.
  const rank = (
    <>
      <RankTitle account={state} />
      <TierIcon account={state} />
      <TierName account={state} />
      {/* Less wide, because the ring becomes narrow towards its lower end. */}
      <FullRankInfo account={state} containerStyle={{ maxWidth: 0.75 * ringSize }} />
    </>
  );
  return (
    <View onLayout={measure} style={[circlePanel(), styles.content]}>
      {useTierImage ? (
        <TierImage source={state.tierMediaInfo?.POINT_LETTER} />
      ) : (
        <ProgressPanel centre={rank} sweepAngle={330} rotation={0} size={ringSize} />
      )}
      {hasLabels && <UsedProducts products={used} />}
      {hasLogo && !hasLabels && (
        <View style={[styles.bottomLogo, BottomPointLogoContainerStyle]}>
          <Logo style={[styles.share, BottomPointLogoMaxSize]} />
        </View>
      )}
      {useSubscriptionFlowAtCMS && useSubscriptionButtonType === SUBSCRIPTION_BUTTON_TYPE.BUTTON && (
        <MemberCardsButton />
      )}
      {children}
    </View>
  );
}

/**
 * A function, so that the margin follows the dimensions that R holds at the time of the call and
 * not those at import.
 */
export const circlePanel = (): ViewStyle => ({
  alignItems: 'center',
  flexDirection: 'column',
  marginTop: R.Dimens.isSmallHeight ? 4 : 0,
});

/** The logos and buttons at the lower end of the card. */
export function BaseBottom({ style }: { style?: StyleProp<ViewStyle> }) {
  // The ranking settings are optional in the template. If they are missing, the button is left
  // out.
  const { containerImageLogoSubStyle, imageLogoStyle, stateDetailRanking } = T.Point.Template;
  return (
    <View style={[styles.centred, styles.wide, style]}>
      <SubLogos containerStyle={containerImageLogoSubStyle} imageStyle={imageLogoStyle} />
      {stateDetailRanking?.show && <RankingButton />}
      <BottomButtons />
    </View>
  );
}

/**
 * Built once at import, so it holds only fixed values. The "box-none" of the content lets touches
 * pass through the panel to what lies behind it, while its children can still be pressed.
 */
const styles = StyleSheet.create({
  centred: { alignItems: 'center' },
  wide: { width: '100%' },
  share: { flex: 1 },
  filling: { height: '100%', width: '100%' },
  top: { alignItems: 'center', flex: 1, justifyContent: 'center', width: '100%' },
  bordered: { alignItems: 'center', justifyContent: 'center' },
  cells: { flexDirection: 'row', width: '100%' },
  numbers: { height: 48 },
  lowered: { marginTop: 4 },
  number: { alignItems: 'baseline', paddingHorizontal: 8 },
  content: { flex: 1, pointerEvents: 'box-none', width: '100%' },
  bottomLogo: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  tierImage: { alignItems: 'center', flex: 1, height: '100%', justifyContent: 'center', width: '100%' },
  labels: { flex: 1, justifyContent: 'flex-end', width: '100%' },
  labelGap: { height: 4 },
  overlay: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  atBottom: { justifyContent: 'flex-end' },
});
