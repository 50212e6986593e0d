/*
 * Draws the customer info and rank of a member as one centred column inside a card panel. Two
 * hooks on the member's cards choose the logo at the top, while the tier's icon and name come from
 * the first account and go to the tier image and the rank text. The screen's ratio decides the
 * sizes, so the column also fits on short screens.
 */
import { StyleSheet, type StyleProp, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

import { CustomerInfoView } from '../member/CustomerInfoView';
import { RankFullInfo } from '../member/RankFullInfo';
import { RankText } from '../member/RankText';
import { TierImageView } from '../member/TierImageView';
import { useFirstAccount } from '../useFirstAccount';
import { CardPanel } from './CardPanel';
import { useHasCard, useHasUsedCard } from './memberCards';

/** The member and their rank, below a logo that shows whether they have a member card. */
export function SubscriptionRankInfo({ style }: { style?: StyleProp<ViewStyle> }) {
  const hasCard = useHasCard();
  const hasUsedCard = useHasUsedCard();
  const tierIcon = useFirstAccount((account) => account?.tierIcon);
  const tierName = useFirstAccount((account) => account?.tierName);
  const { Dimens, Fonts, Images } = R;
  // Short screens get a tier image of 60 by 60 and a rank text of 14, the others 70 by 70 and 16.
  const isShort = Dimens.isRatioEqualOrSmallerThanNormal;
  const size = isShort ? 60 : 70;
  // The used card is asked about first because hasUsedCard can be true while hasCard is false:
  // useHasUsedCard counts any used product for a member without a card. Such a member gets
  // ic_logo_03, not ic_logo_01.
  const logo = hasUsedCard ? Images.ic_logo_03 : hasCard ? Images.ic_logo_02 : Images.ic_logo_01;
  return (
    <CardPanel style={style}>
      <View style={styles.content}>
        {!!logo && (
          <Picture
            source={logo}
            resizeMode="contain"
            style={{ height: Dimens.SubscriptionDynamicDeviceHeight({ small: 41, default: 48 }), width: '100%' }}
          />
        )}
        <CustomerInfoView type="reverse" suffixStyle={styles.suffix} style={styles.whole} />
        <TierImageView hideRankName tierIcon={tierIcon} tierName={tierName} style={{ height: size, width: size }} />
        <RankText text={tierName} textStyle={{ fontSize: isShort ? 14 : 16 }} />
        <RankFullInfo textStyle={[styles.rank, { fontFamily: Fonts.bold }]} />
      </View>
    </CardPanel>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', flex: 1, justifyContent: 'center', paddingHorizontal: 4 },
  suffix: { fontSize: 10 },
  whole: { maxWidth: '100%' },
  rank: { fontSize: 6, lineHeight: 9 },
});
