/*
 * Draws the upper part of a member's card in two versions lying over each other: the full view
 * with balance, expiry and rank, and a narrow strip with rank name and balance. The shared value
 * mapMode fades one into the other, so no new render is needed while the map opens or closes. All
 * content comes from the card record, and parts whose data is missing are left out. The button for
 * the rank details fades together with the full view.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, type TextStyle, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import { openRankDetail } from '#/core/navigation/commonPages';
import type { MemberData } from '#/database/records/memberData';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { ProgressBar } from '#/uikit/progress/ProgressBar';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { STRIP } from './cards';

/**
 * The owner of mapMode drives the fade; this component only reads it.
 */
interface CardTopProps {
  card: MemberData;
  /** 0 while the cards are shown, 1 while the map is. */
  mapMode: SharedValue<number>;
}

/**
 * The fallback for a tier without a colour. It ends in the same #FFC700 that the notch of
 * CardBottom falls back to, so change both together. The const assertion keeps it a tuple, not a
 * plain array of strings.
 */
const gold = ['#FFAE00', '#FFC700'] as const;

/** The part of the card that stays visible below the map. */
function Strip({ card }: { card: MemberData }) {
  // Only the rank name may shrink, so a long name is cut to one line while the balance keeps its
  // width.
  const { Colors, Dimens, Fonts } = R;
  const font = { fontFamily: Fonts.point };
  return (
    <View style={styles.strip}>
      <AppText
        numberOfLines={1}
        style={[styles.stripText, styles.rankName, font, { color: Colors.pointRankProgressBarText }]}
        text={card.tierInfoRankName}
      />
      <AppText
        style={[styles.stripText, font, { color: Colors.pointUnit, marginRight: Dimens.MAX_WIDTH <= 320 ? 36 : 28 }]}
        text={`${card.endPoint}${card.unit}`}
      />
    </View>
  );
}

function Balance({ card }: { card: MemberData }) {
  const { Colors, Dimens, Fonts } = R;
  // One number serves as font size, line height and height of the row. A size of 60 therefore
  // gives a row exactly 60 high, whatever the font's own line height is.
  const { CarouselPointText: fontSize, CarouselPointUnit } = Dimens;
  const font = [styles.shadow, { fontFamily: Fonts.point }];
  return (
    <View style={[styles.balance, { height: fontSize }]}>
      <PointUnitText
        animated
        isFloatingUnitText
        point={card.endPoint}
        unit={card.unit}
        pointStyle={[font, { color: Colors.pointText, fontSize, lineHeight: fontSize }]}
        unitStyle={[font, styles.unit, { color: Colors.pointUnit, fontSize: CarouselPointUnit }]}
      />
    </View>
  );
}

/**
 * The bar and the hint are independent: each appears only if its own text is there. The record
 * holds progress in percent and the bar takes fractions, so a start of 20 and an end of 75 become
 * 0.2 and 0.75.
 */
function Rank({ card }: { card: MemberData }) {
  const { Colors, Dimens, I18n } = R;
  // The hint's key arrives as data, hence the cast to LocaleKey; the compiler cannot check that
  // such a text exists. The values beside it fill the placeholders of the text.
  const { tierInfoRankName, tierInfoRankUpKey, tierInfoHexColor } = card;
  return (
    <>
      {!!tierInfoRankName && (
        <ProgressBar
          label={tierInfoRankName}
          prefill={card.startProgress / 100}
          fill={card.endProgress / 100}
          primaryColor={tierInfoHexColor ?? Colors.primary}
          style={[styles.progress, Dimens.isSmallWidth ? styles.tight : styles.loose]}
        >
          <AppText
            numberOfLines={1}
            style={[styles.progressText, styles.shadow, { color: Colors.pointRankProgressBarText }]}
            text={tierInfoRankName}
          />
        </ProgressBar>
      )}
      {!!tierInfoRankUpKey && (
        <AppText
          numberOfLines={2}
          style={[
            styles.text,
            { color: Colors.pointRankDescriptionText, marginHorizontal: Dimens.CarouselCardPadding },
          ]}
          text={I18n.t(tierInfoRankUpKey as LocaleKey, card.tierInfoRankUpKeyValues as Record<string, string>)}
        />
      )}
    </>
  );
}

/**
 * The button is 26 wide and high; the hitSlop of 9 on each side widens the touch area to 44.
 */
function RankButton({ url }: { url?: string }) {
  const open = () => openRankDetail({ tierInfoUrl: url });
  return (
    <PressArea label={R.I18n.t('rank_detail')} hitSlop={9} onPress={open} style={styles.rankButton}>
      <Icon name="ic_information" size={24} color="white" />
    </PressArea>
  );
}

/** The balance with its expiry and the rank, on the tier's colour. */
export function CardTop({ card, mapMode }: CardTopProps) {
  const { Colors, Dimens, I18n } = R;
  // The expiry date is both the condition for its line and the set of values for the text. Without
  // a tier colour the gradient is drawn instead of a plain background.
  const { tierInfoHexColor, expiredDate } = card;
  // The two opacities add up to 1: at a mapMode of 0.25 the strip has 0.25 and the full view 0.75.
  // Both versions stay mounted, and the strip is placed absolutely so that it takes no room from
  // the full view.
  const whileMap = useAnimatedStyle(() => ({ opacity: mapMode.value }));
  const whileCards = useAnimatedStyle(() => ({ opacity: 1 - mapMode.value }));
  // The strip is hidden from screen readers, since it repeats the rank name and balance of the
  // full view.
  return (
    <View style={styles.top}>
      {tierInfoHexColor ? (
        <View style={[styles.background, { backgroundColor: tierInfoHexColor }]} />
      ) : (
        <LinearGradient colors={gold} style={styles.background} />
      )}
      <Animated.View aria-hidden style={[styles.stripPlace, whileMap]}>
        <Strip card={card} />
      </Animated.View>
      <Animated.View style={[styles.main, whileCards]}>
        <Balance card={card} />
        {expiredDate && (
          <AppText
            numberOfLines={1}
            adjustsFontSizeToFit
            style={[
              styles.text,
              {
                color: Colors.pointExpiredDate,
                marginHorizontal: Dimens.CarouselCardPadding,
                marginTop: Dimens.isSmallWidth ? 4 : 12,
              },
            ]}
            text={I18n.t('point_expired_date', expiredDate)}
          />
        )}
        <Rank card={card} />
      </Animated.View>
      {card.hasRankDetail && (
        <Animated.View style={[styles.rankButtonPlace, whileCards]}>
          <RankButton url={card.retailerRankURL} />
        </Animated.View>
      )}
    </View>
  );
}

/**
 * Shared by the number, its unit and the rank name, which stand on the tier's colour.
 */
const shadow: TextStyle = {
  textShadowColor: 'rgba(0, 0, 0, 0.15)',
  textShadowOffset: { width: 0, height: 2 },
  textShadowRadius: 2,
};

/**
 * The explicit bottom of -12 overrides the inset of 0 on that side. With its margins the progress
 * bar takes 44 in the tight form (8 + 32 + 4) and 60 in the loose one (16 + 32 + 12).
 */
const styles = StyleSheet.create({
  top: { flex: 3 },
  // It reaches under the lower part of the card, whose notch has the same colour.
  background: { inset: 0, position: 'absolute', borderTopLeftRadius: 12, borderTopRightRadius: 12, bottom: -12 },
  stripPlace: { left: 0, position: 'absolute', right: 0, top: 0 },
  strip: { alignItems: 'center', flexDirection: 'row', height: STRIP, justifyContent: 'space-between' },
  stripText: { fontSize: 16 },
  rankName: { flexShrink: 1, letterSpacing: -0.32, marginLeft: 16 },
  main: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  balance: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  shadow,
  unit: { marginLeft: 4 },
  text: { fontSize: 14, textAlign: 'center' },
  progress: { height: 32, justifyContent: 'center', width: '88%' },
  tight: { marginBottom: 4, marginTop: 8 },
  loose: { marginBottom: 12, marginTop: 16 },
  progressText: { fontSize: 16, lineHeight: 21, textAlign: 'center' },
  rankButtonPlace: { position: 'absolute', right: 12, top: 12 },
  rankButton: { alignItems: 'center', height: 26, justifyContent: 'center', width: 26 },
});
