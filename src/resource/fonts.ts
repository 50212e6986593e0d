/*
 * Assigns a font family to each named kind of text. One table gives the roles that have a family
 * from the start, a second lists the roles that stay undefined until an edition sets them, and
 * both are merged into the single exported object. The fallback for an undefined role isn't
 * applied here, so code that reads such a role has to name the substitute itself. Weight is part
 * of the family name, which means that bolder text comes from picking another family, not from a
 * weight style.
 */
import { type FontFamily } from './fontFiles';

/** The font family of each kind of text. The family name includes the weight. */
const families = {
  bold: 'NotoSansJP-SemiBold',
  tabbar: 'NotoSansJP-SemiBold',
  titleTopbar: 'NotoSansJP-SemiBold',
  currentRank: 'NotoSansJP-SemiBold',
  fontButtonStoreView: 'NotoSansJP-SemiBold',
  fontButtonRedeem: 'NotoSansJP-SemiBold',
  pointTitle: 'NotoSansJP-SemiBold',
  pointUnit: 'NotoSansJP-SemiBold',
  currentRankTitle: 'NotoSansJP-SemiBold',
  titleBottomButton: 'NotoSansJP-SemiBold',
  pointGuideline: 'NotoSansJP-SemiBold',
  customerNameTitle: 'NotoSansJP-SemiBold',
  customerIDTitle: 'NotoSansJP-SemiBold',
  petNameTitle: 'NotoSansJP-SemiBold',
  couponCustomerNameTitle: 'NotoSansJP-SemiBold',
  couponCustomerIDTitle: 'NotoSansJP-SemiBold',
  couponSegmentTitle: 'NotoSansJP-SemiBold',
  memberCommingNumber: 'NotoSansJP-SemiBold',
  memberCommingText: 'NotoSansJP-SemiBold',
  exchangeName: 'NotoSansJP-SemiBold',
  memberContentText: 'NotoSansJP-SemiBold',
  memberTitleText: 'NotoSansJP-SemiBold',
  memberButton: 'NotoSansJP-SemiBold',
  contract: 'NotoSansJP-SemiBold',
  purchaseHistory: 'NotoSansJP-SemiBold',
  fontButtonStoreDetail: 'NotoSansJP-SemiBold',
  productPrice: 'NotoSansJP-SemiBold',
  memberCardPromotionText: 'NotoSansJP-SemiBold',
  memberCardCountDown: 'NotoSansJP-SemiBold',
  homeFeatureButtonText: 'NotoSansJP-SemiBold',
  homeTitleBottomButton: 'NotoSansJP-SemiBold',
  homeSubscriptionTopTitle: 'NotoSansJP-SemiBold',
  homeViewListBottomButtons: 'NotoSansJP-SemiBold',
  homeViewRankingCurUnitPointFont: 'NotoSansJP-SemiBold',
  homeUsernameTitle: 'NotoSansJP-SemiBold',
  homeUsernameSuffix: 'NotoSansJP-SemiBold',
  rankingHeaderDateFont: 'NotoSansJP-SemiBold',
  rankingOutOfFont: 'NotoSansJP-SemiBold',
  rankingBtnHistoryFont: 'NotoSansJP-SemiBold',
  tierGroupTitleFont: 'NotoSansJP-SemiBold',
  tierGroupButtonFont: 'NotoSansJP-SemiBold',
  pointQRViewDescription: 'NotoSansJP-SemiBold',
  expirationDate: 'NotoSansJP-SemiBold',
  humanCodeValue: 'NotoSansJP-SemiBold',
  galleryStoreName: 'NotoSansJP-SemiBold',
  galleryStaffName: 'NotoSansJP-SemiBold',

  regular: 'NotoSansJP-Regular',
  pointValidDate: 'NotoSansJP-Regular',
  pointFullRankInfo: 'NotoSansJP-Regular',
  earnedBalance: 'NotoSansJP-Regular',
  stampExpirationDate: 'NotoSansJP-Regular',
  stampRankCondition: 'NotoSansJP-Regular',
  stampKeepTargets: 'NotoSansJP-Regular',
  regisetButton: 'NotoSansJP-Regular',
  searchHeader: 'NotoSansJP-Regular',
  searchSectionItem: 'NotoSansJP-Regular',
  rankingSegmentFont: 'NotoSansJP-Regular',
  rankingLabelCurPointFont: 'NotoSansJP-Regular',
  rankingLabelCurPointVisitFont: 'NotoSansJP-Regular',
  rankingCurScheduleTimeFont: 'NotoSansJP-Regular',
  rankingHeaderListFont: 'NotoSansJP-Regular',
  rankingItemNameFont: 'NotoSansJP-Regular',
  segmentItemTitle: 'NotoSansJP-Regular',

  extrabold: 'NotoSansJP-ExtraBold',
  rankingCurUnitFont: 'NotoSansJP-ExtraBold',
  rankingItemNoUnitFont: 'NotoSansJP-ExtraBold',

  point: 'Oswald-Bold',
  stampViewItemNumber: 'Oswald-Bold',
  pointHistoryCurrency: 'Oswald-Bold',
  rankingCurPosFont: 'Oswald-Bold',
  rankingCurNoPosFont: 'Oswald-Bold',
  rankingCurPointFont: 'Oswald-Bold',
  rankingCurUnitPointFont: 'Oswald-Bold',
  rankingItemNoFont: 'Oswald-Bold',
  rankingItemAmountFont: 'Oswald-Bold',
  rankingItemAmountUnitFont: 'Oswald-Bold',
} satisfies Record<string, FontFamily>;

/** Only editions set these. If one is unset, the app uses the role in the comment beside it. */
const unset = {
  storeViewBottomButton: undefined, // fontButtonStoreView
  fontCouponRedeemPopup: undefined, // fontButtonRedeem
  memberSubtitleText: undefined, // bold
  contractTitle: undefined, // contract
  purchaseHistoryPointUnit: undefined, // bold
  productPriceNumber: undefined, // productPrice
  homeViewPointValue: undefined, // point
  homeViewPointUnit: undefined, // pointUnit
  pointHistoryItemUnitText: undefined, // point
  pointHistoryCurrencyUnit: undefined, // bold
  visitedText: undefined, // bold
  visistedNumber: undefined, // point
  visitedUnitText: undefined, // bold
  exchangeRewardPoint: undefined, // point
  exchangeRewardUnitPoint: undefined, // point
  rankingCurUnitPointVisitFont: undefined, // rankingCurUnitPointFont
  rankingItemAmountUnitVisitFont: undefined, // rankingItemAmountUnitFont
  rankingPositionUnit: undefined, // pointUnit
  currenciesViewUnitDefault: undefined, // bold
  currenciesViewUnitStyle1: undefined, // point
  searchUserSubtitle: undefined, // regular
  rankPointInfoQRButtonTitle: undefined, // bold
  currentRankTitlePointView: undefined, // currentRankTitle
};

/**
 * Roles from `families` are required, so they can be read without a check. Roles from `unset` are
 * optional, so under strict null checks the compiler asks for a fallback wherever a `FontFamily`
 * is needed. Both key lists come from the tables, so a new role is typed as soon as it is added to
 * one of them. Moving a role from `families` to `unset` makes it optional, and the places that
 * read it then need a substitute.
 */
type FontRoles = Record<keyof typeof families, FontFamily> & Partial<Record<keyof typeof unset, FontFamily>>;

/**
 * The spreads copy both tables, so a value set on `Fonts` leaves `families` as it was. `unset`
 * comes last and its undefined values would overwrite a family of the same name, so a role may
 * stand in only one table. For example, `Fonts.productPriceNumber` starts as undefined, and a
 * reader then takes `Fonts.productPrice`, which starts as 'NotoSansJP-SemiBold'.
 */
export const Fonts: FontRoles = { ...families, ...unset };
