/*
 * Holds the texts of the point card: titles, expiry dates, rank names, hints about the next rank
 * and the slogan. Some take the account as a prop, others read it from the card context. Looks are
 * built while rendering from R, and in the style arrays the caller's style stands last, so it can
 * replace them. Colours of the rank come from shared helpers, so that the name of a rank looks the
 * same wherever it appears. The slogan also reports its measured height to the card, from which
 * layouts can work out the room it needs.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { os } from '#/platform/os';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { type ShownAccount, useCard } from './cardContext';

/** Hides a text, but keeps its room. */
const INVISIBLE = '#00000000';

interface TextProps {
  account: ShownAccount;
  style?: StyleProp<TextStyle>;
}

/** A colour of the member's rank, in editions whose ranks have their own colours. */
export const rankColor = ({ tierProperties }: ShownAccount, type: string): string | undefined =>
  (R.Constants.isDynamicTier && tierProperties?.[type]) || undefined;

/**
 * With dynamic tiers, the colour from the tier properties comes first, then the tier colour of the
 * account, then the general one. Empty strings are skipped as well. Without dynamic tiers, the
 * general colour applies at once.
 */
const tierNameColor = (account: ShownAccount): string | undefined =>
  (R.Constants.isDynamicTier && (rankColor(account, 'TIER_COLOR') || account.tierColor)) ||
  R.Colors.currentRankValueText;

/**
 * Without the progress ring the texts become transparent instead of being removed, so the layout
 * around them does not move.
 */
const hiddenWithRing = (color: string | undefined) => (T.Point.Template.HideProgressBar ? INVISIBLE : color);

/** The style of the small hints about the rank. */
export const rankInfoStyle = (): TextStyle => ({
  color: hiddenWithRing(R.Colors.percentToNextRankText),
  fontFamily: R.Fonts.pointFullRankInfo,
  fontSize: R.Dimens.isSmallHeight ? 8 : 10,
  marginBottom: 2,
  textAlign: 'center',
});

export function CurrentPointTitle({ style }: { style?: StyleProp<TextStyle> }) {
  const { Colors, Dimens, Fonts, Layout } = R;
  const look = {
    color: Colors.currentPointTitleText,
    fontFamily: Fonts.pointTitle,
    fontSize: Dimens.pointTitleFontSize,
  };
  return <AppText style={[look, Layout.pointTitleShadowStyle, style]} text={R.I18n.t('title_current_point')} />;
}

/**
 * Shared by the expiry date and the redeem rules, so that the two lines match.
 */
const validDateStyle = () => ({
  color: R.Colors.validDateText,
  fontFamily: R.Fonts.pointValidDate,
  fontSize: R.Dimens.validDateFontSize,
});

/** The day on which the points expire. */
export function ValidDate({ account, style }: TextProps) {
  const { user } = useCard().props;
  if (!user.isLoggedIn || !account.validDate) return null;
  const { pointTitleShadowStyle, pointValidDateTextStyle } = R.Layout;
  // An empty rank colour arrives here as undefined, so "??" is enough to reach the default. The
  // colour stands after the layout styles below and thereby overrides a colour in them.
  const color = rankColor(account, 'VALID_DATE_COLOR') ?? R.Colors.validDateText;
  return (
    <AppText
      numberOfLines={1}
      style={[validDateStyle(), pointTitleShadowStyle, pointValidDateTextStyle, { color }, style]}
      text={account.validDate}
    />
  );
}

export function RedeemRules() {
  // An edition without such rules has an empty translation, and no empty line is drawn for it.
  const rules = R.I18n.t('redeem_rules');
  return rules ? <AppText style={validDateStyle()} text={rules} /> : null;
}

export function RankTitle({ account: { tierName }, style }: TextProps) {
  const title = R.I18n.t('title_current_rank', { value: tierName ?? '' });
  // Besides the switch of the template, a missing rank name or an empty translation hides the
  // title.
  if (T.Point.Template.hidePointCurrentRankTitle || !tierName || !title) return null;
  const { currentRankTitlePointView, currentRankTitle } = R.Fonts;
  return (
    <AppText
      style={[
        styles.centred,
        {
          color: hiddenWithRing(R.Colors.currentRankTitleText),
          fontFamily: currentRankTitlePointView ?? currentRankTitle,
          fontSize: 12,
        },
        style,
      ]}
      text={title}
    />
  );
}

export function TierName({ account, style }: TextProps) {
  // The line height follows the font size: 20 goes with 22 on small heights, and a
  // RankNameFontSize of 24 gives 27. Names that are still too wide for the line are shrunk to fit.
  const { isSmallHeight, RankNameFontSize } = R.Dimens;
  return (
    <AppText
      adjustsFontSizeToFit
      numberOfLines={1}
      style={[
        styles.centred,
        styles.tierName,
        {
          color: tierNameColor(account),
          fontFamily: R.Fonts.currentRank,
          fontSize: isSmallHeight ? 20 : RankNameFontSize,
          lineHeight: isSmallHeight ? 22 : RankNameFontSize + 3,
        },
        style,
      ]}
      text={account.tierName}
    />
  );
}

interface CurrentRankProps {
  valueStyle?: StyleProp<TextStyle>;
  wordsStyle?: StyleProp<TextStyle>;
  /**
   * Without a handler, the name is drawn as plain text.
   */
  onPress?: () => void;
}

/** "You are a gold member". The name of the rank can be pressed. */
export function CurrentRank({ valueStyle, wordsStyle, onPress }: CurrentRankProps) {
  const { state, valNotDrawRegisterButton: isRegistered } = useCard();
  if (!isRegistered) return null;
  const { Colors, Dimens, Fonts, I18n } = R;
  // Without dynamic tiers the words get the same colour as the name, so the sentence has one
  // colour. With them, the words have a colour of their own and the name stands out.
  const wordsColor = R.Constants.isDynamicTier
    ? (rankColor(state, 'RANK_DESCRIPTION_COLOR') ?? Colors.currentRankTitleText)
    : Colors.currentRankValueText;
  const words = [
    { color: wordsColor, fontFamily: Fonts.regular, fontSize: Dimens.currentRankInfoTitleFontSize },
    wordsStyle,
  ];
  // Built once and used in both branches below, so the name looks the same with and without a
  // handler.
  const name = (
    <AppText
      style={[
        { color: tierNameColor(state), fontFamily: Fonts.bold, fontSize: Dimens.currentRankInfoValueFontSize },
        valueStyle,
      ]}
      text={state.tierName}
    />
  );
  // The sentence is made of three texts in a row, and their order is fixed here. A translation can
  // change the words, but not the place of the name.
  return (
    <View style={styles.line}>
      <AppText style={words} text={I18n.t('current_rank')} />
      {onPress ? (
        <PressArea hitSlop={12} onPress={onPress}>
          {name}
        </PressArea>
      ) : (
        name
      )}
      <AppText style={words} text={I18n.t('is')} />
    </View>
  );
}

/** The next rank. If there is none, the rank to keep. */
export function NextRank({ style }: { style?: StyleProp<TextStyle> }) {
  const { nextTier, tierName } = useCard().state;
  const { Colors, Dimens, Fonts, I18n } = R;
  // The next rank is bold and in its own colour. A member without a next rank sees the current one
  // in the regular font.
  const look = nextTier
    ? { color: nextTier.hexColor, fontFamily: Fonts.bold, fontSize: Dimens.nextRankInfoValueFontSize }
    : { color: Colors.currentPointTitleText, fontFamily: Fonts.regular, fontSize: Dimens.nextRankInfoValueFontSize };
  // Takes over the shared look without its centring, because here the words stand in a row beside
  // the name.
  const words = { ...nextRankTitleStyle(), textAlign: undefined };
  // If the current rank is unknown, the words stay empty, even when a next rank is there.
  return (
    <View style={styles.line}>
      <AppText style={[look, style]} text={nextTier ? nextTier.name : tierName} />
      <AppText style={words} text={tierName ? I18n.t(nextTier ? 'will_be_next_rank' : 'keep_rank') : ''} />
    </View>
  );
}

const nextRankTitleStyle = (): TextStyle => ({
  color: R.Colors.currentPointTitleText,
  fontFamily: R.Fonts.regular,
  fontSize: R.Dimens.nextRankInfoTitleFontSize,
  textAlign: 'center',
});

/** The member has reached the next rank, but the platform has not booked it yet. */
export const WaitingNextRank = ({ account, style }: TextProps) => (
  <AppText style={[nextRankTitleStyle(), style]} text={account.remainPoint ? '' : account.percentToNextRank} />
);

interface NeededStampsProps {
  style?: StyleProp<TextStyle>;
  dateStyle?: StyleProp<TextStyle>;
}

/** "Collect 3 more until 31 March". */
export function NeededStamps({ style, dateStyle }: NeededStampsProps) {
  const { nextExpirationDate, remainPoint } = useCard().state;
  const { Colors, Dimens, Fonts, I18n } = R;
  const look = {
    color: Colors.currentPointTitleText,
    fontFamily: Fonts.regular,
    fontSize: Dimens.neededStampsToUpgradeRankFontSize,
  };
  const dateLook = {
    color: Colors.validDateText,
    fontFamily: Fonts.bold,
    fontSize: Dimens.neededStampsToUpgradeRankValidDateFontSize,
  };
  // The date is nested in the outer text, so both parts wrap as one paragraph. Each part is left
  // out by itself if its value is missing. The test for a number keeps a remaining 0 visible,
  // which a plain truth test would not pass on to the translation.
  return (
    <AppText style={[styles.centred, look, style]}>
      {!!nextExpirationDate && (
        <>
          <AppText style={[dateLook, dateStyle]} text={nextExpirationDate} />
          {I18n.t('next_expiration_date')}
        </>
      )}
      {typeof remainPoint === 'number' && I18n.t('remain_point', { value: remainPoint })}
    </AppText>
  );
}

export function EarnPoint({ style }: { style?: StyleProp<TextStyle> }) {
  const { isHighestRank } = useCard().state;
  const look = {
    color: R.Colors.currentPointTitleText,
    fontFamily: R.Fonts.bold,
    fontSize: 12,
    marginVertical: R.Dimens.MARGIN_SMALL,
  };
  // Members at the highest rank have nothing left to climb to, so they get a text of their own.
  const key = isHighestRank ? 'earn_point_and_get_reward_highest' : 'earn_point_and_get_reward';
  return <AppText style={[styles.centred, look, style]} text={R.I18n.t(key)} />;
}

export function UpgradeCondition({ style }: { style?: StyleProp<TextStyle> }) {
  const look = { color: R.Colors.white, fontFamily: R.Fonts.bold, fontSize: 12 };
  return <AppText style={[styles.centred, look, style]} text={R.I18n.t('upgrade_rank_condition_for_first_rank')} />;
}

/** All points that the member has ever earned. */
export function EarnedBalance({ style }: { style?: StyleProp<ViewStyle> }) {
  // Both values are shown as they come from the account; the unit is smaller and stands right
  // after the number.
  const { earnedBalance, unit } = useCard().state;
  const { Fonts } = R;
  const color = R.Colors.pointEarnBalance;
  return (
    <View style={[styles.earned, style]}>
      <AppText style={{ color, fontFamily: Fonts.point, fontSize: 12 }} text={R.I18n.t('totalEarnPoint')} />
      <AppText style={{ color, fontFamily: Fonts.earnedBalance, fontSize: 24, marginLeft: 8 }} text={earnedBalance} />
      <AppText style={{ color, fontFamily: Fonts.earnedBalance, fontSize: 16, marginLeft: 2 }} text={unit} />
    </View>
  );
}

/** Height of a slogan that is a picture. */
const SLOGAN_PICTURE = 19;

/** The height that layouts reserve for the slogan. */
export function sloganHeight(measured: number): number {
  // The measured height counts only for a text. With a measured 40, the result is 40 if there is a
  // description, 19 if there is just a picture, and 0 if there is neither.
  if (R.Constants.pointDescription) return measured;
  return R.Images.img_slogan ? SLOGAN_PICTURE : 0;
}

export function Slogan({ style }: { style?: StyleProp<TextStyle> }): ReactNode {
  const { onSloganHeight } = useCard();
  const { pointDescription: text } = R.Constants;
  // The text has priority over the picture.
  if (text) {
    const fontSize = os.branch === 'ios' && R.Dimens.isSmallWidth ? 12 : 14;
    // The height of a text depends on its line breaks and is known only after layout, so it is
    // reported from there. A picture needs no report, because its height is fixed.
    return (
      <AppText
        onLayout={({ nativeEvent }) => onSloganHeight(nativeEvent.layout.height)}
        style={[styles.centred, { color: R.Colors.pointDescription, fontFamily: R.Fonts.bold, fontSize }, style]}
        text={text}
      />
    );
  }
  if (!R.Images.img_slogan) return null;
  // The caller's style is meant for a text. The line height is taken out because it has no meaning
  // for a picture; the rest, such as margins, still applies and can replace the size.
  const { lineHeight: _ofText, ...place } = StyleSheet.flatten(style) ?? {};
  return <Picture source={R.Images.img_slogan} resizeMode="contain" style={[styles.slogan, place as object]} />;
}

/**
 * The height of the slogan picture uses the same constant that sloganHeight returns, so the
 * reserved room and the drawn picture agree.
 */
const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  // Must fit into the progress ring.
  tierName: { marginVertical: 4, maxWidth: 220 },
  line: { alignItems: 'baseline', flexDirection: 'row', justifyContent: 'center' },
  earned: { alignItems: 'center', flexDirection: 'row' },
  slogan: { height: SLOGAN_PICTURE, width: '100%' },
});
