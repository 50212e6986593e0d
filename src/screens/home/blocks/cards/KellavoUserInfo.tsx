/*
 * Builds a member panel in two columns from small local components. The left column has the logo
 * above the photo and name, and the right one has the rank above the coins. The photo's address
 * comes from the user state in the store, while tier, balance and unit come from the current point
 * account. Each component reads its own data, so nothing is passed down from the panel except the
 * logo's picture.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { LayoutMeasure } from '#/uikit/layout/LayoutMeasure';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';
import { PrefixPointUnitText } from '#/uikit/points/PrefixPointUnitText';
import { AppText } from '#/uikit/text/AppText';

import { useHomeActions } from '../../homeActionsContext';
import { CustomerInfoView } from '../member/CustomerInfoView';
import { RankFullInfo } from '../member/RankFullInfo';
import { TierImageView } from '../member/TierImageView';

/**
 * The bordered box shared by the photo, rank and coins parts. The caller's style is applied last,
 * which lets Member set the padding back to 0 so that its photo area can span the full width.
 */
function Widget({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { homeWidgetsBackground: backgroundColor, homeWidgetsBorder: borderColor } = R.Colors;
  return <View style={[styles.widget, { backgroundColor, borderColor }, style]}>{children}</View>;
}

/** The member's photo and name, next to their rank and coins. */
export function KellavoUserInfo() {
  return (
    <View style={[styles.columns, { margin: R.Dimens.isRatioEqualOrSmallerThanNormal ? 8 : 16 }]}>
      <View style={styles.left}>
        <Logo source={R.Images.ic_logo_home} />
        <Member />
      </View>
      <View style={styles.right}>
        <Rank />
        <Coins />
      </View>
    </View>
  );
}

/**
 * An edition without a logo renders nothing here, and Member then takes the whole column because
 * it has flex 1.
 */
function Logo({ source }: { source: ImageAsset }) {
  const height = R.Dimens.DeviceHeight({ small: 44, normal: 60, default: 68 });
  return source ? <Picture source={source} resizeMode="contain" style={[styles.logo, { height }]} /> : null;
}

function Member() {
  // An empty address is turned into undefined below, so that the picture gets no source and the
  // default avatar is given as placeholder.
  const avatar = useAppSelector(({ user }) => user.avatarURI);
  const { openAvatarCamera } = useHomeActions();
  return (
    <Widget style={styles.member}>
      <PressArea label={R.I18n.t('avatar_photo')} onPress={openAvatarCamera} style={styles.avatar}>
        <Picture source={avatar || undefined} placeholder={R.Images.ic_avatar_default} style={styles.picture} />
      </PressArea>
      <CustomerInfoView
        nameStyle={R.Dimens.isSmallWidth && styles.smallName}
        idStyle={{ marginTop: R.Dimens.DeviceHeight({ small: 0, default: 4 }) }}
        style={styles.name}
      />
    </Widget>
  );
}

/**
 * The tier image is a square. Its side is the height that LayoutMeasure hands to the child
 * function, so the image follows the room in the box instead of a fixed size. The ribbon is left
 * out if the edition has no picture for it.
 */
function Rank() {
  const tierIcon = useCurrentAccount((account) => account?.tierIcon);
  const tierName = useCurrentAccount((account) => account?.tierName);
  const { Colors, Dimens, Fonts, Images } = R;
  // Goes above and below the medal area, which itself has a minHeight of 48.
  const marginVertical = Dimens.isRatioEqualOrSmallerThanNormal ? 4 : 8;
  return (
    <Widget style={styles.rank}>
      {!!Images.ic_rank_ribbon && <Picture source={Images.ic_rank_ribbon} style={styles.ribbon} />}
      <LayoutMeasure style={[styles.medal, { marginVertical }]}>
        {({ height }) => (
          <TierImageView hideRankName tierIcon={tierIcon} tierName={tierName} style={{ height, width: height }} />
        )}
      </LayoutMeasure>
      <RankFullInfo
        style={styles.wide}
        textStyle={[styles.small, { color: Colors.homeCoinText, fontFamily: Fonts.regular }]}
      />
    </Widget>
  );
}

function Coins() {
  // Shows 0 while there is no current account or no balance.
  const coins = useCurrentAccount((account) => account?.redeemableBalance ?? 0);
  // An empty unit also becomes "P", because of || where the balance above uses ??.
  const unit = useCurrentAccount((account) => account?.unit || 'P');
  const { Dimens, Fonts, I18n } = R;
  const color = R.Colors.homeCoinText;
  // Shared by the number and its unit, so that both keep the same colour and font and differ only
  // in size.
  const number = { color, fontFamily: Fonts.point };
  return (
    <Widget style={styles.coins}>
      <View style={styles.coinRow}>
        <AppText style={[styles.coinTitle, { color, fontFamily: Fonts.bold }]} text={I18n.t('title_current_coin')} />
        <PrefixPointUnitText
          visited={coins}
          unit={unit}
          containerStyle={styles.balance}
          pointStyle={[styles.number, number]}
          unitStyle={[styles.unit, number]}
        />
      </View>
      <AppText
        adjustsFontSizeToFit
        numberOfLines={1}
        style={{ color, fontFamily: Fonts.regular, fontSize: Dimens.isSmallWidth ? 8 : 9 }}
        text={I18n.t('kellavo_rank_condition')}
      />
    </Widget>
  );
}

/**
 * Some values depend on each other. The name's marginTop of -8 takes back the avatar's lower
 * padding of 8. The coins box has a fixed height of 52, and the rank box grows into what is left
 * of the column. Both columns stop at a height of 250, and the right one is twice as wide as the
 * left.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', justifyContent: 'center' },
  left: { flex: 1, marginRight: 8, maxHeight: 250 },
  right: { flex: 2, maxHeight: 250 },
  widget: { borderRadius: 4, borderWidth: 2, padding: 8 },
  logo: { marginBottom: 8, width: '100%' },
  member: { flex: 1, padding: 0 },
  avatar: { aspectRatio: 1, padding: 8, width: '100%' },
  picture: { height: '100%', width: '100%' },
  name: { flex: 1, marginTop: -8, paddingHorizontal: 8 },
  smallName: { fontSize: 13 },
  rank: { alignItems: 'center', flexGrow: 1, justifyContent: 'center' },
  ribbon: { aspectRatio: 5.6, width: '100%' },
  medal: { minHeight: 48, width: '100%' },
  wide: { width: '100%' },
  small: { fontSize: 9 },
  coins: { alignItems: 'flex-end', height: 52, justifyContent: 'center', marginTop: 8, paddingVertical: 4 },
  coinRow: { flexDirection: 'row' },
  coinTitle: { flexShrink: 1, fontSize: 10 },
  balance: { alignItems: 'center', flexGrow: 1, height: 28, justifyContent: 'flex-end' },
  number: { fontSize: 28, lineHeight: 28 },
  unit: { fontSize: 22, marginLeft: 2 },
});
