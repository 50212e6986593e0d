/*
 * Draws the picture of the member's rank in one of two forms, with a press area over all of it.
 * BannerRankView decides whether there is anything to show and picks the form. Each form then
 * reads the account's pictures and colours itself, so that only the shadow is handed down. The
 * default form hangs a plate with the name over the picture, while the card has the number and the
 * name in its lower part. The block at the end adds the action for a press.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { firstAccount } from '#/store/selectors/membership';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { TextSuffix } from '#/uikit/text/TextSuffix';

import { useHomeActions } from '../../homeActionsContext';
import { block } from '../block';
import { useIsSignedIn, useMemberName, useMemberNumber } from '../memberIdentity';
import { type ShadowName, shadows } from '../shadows';
import { useFirstAccount } from '../useFirstAccount';
import { CUT, splitName } from './splitName';

interface BannerRankProps {
  /**
   * Runs on a press anywhere on the banner, because the press area comes last in the view and
   * fills it.
   */
  action?: () => void;
  /** "image" is a card with the member's name and number on it. */
  type?: 'default' | 'image';
  shadowType?: ShadowName;
}

/** The picture of the member's rank, with their name. */
export function BannerRankView({ action, type = 'default', shadowType = 'none' }: BannerRankProps) {
  const isSignedIn = useIsSignedIn();
  const hasAccount = useFirstAccount((account) => account !== undefined);
  // Stands below both hooks, since React needs the same hooks in the same order on every render.
  // Someone who is signed in but has no account gets nothing either.
  if (!isSignedIn || !hasAccount) return null;
  // Only "image" gives the card, and every other value gives the plain picture. As the two are
  // separate components, each may call its own set of hooks, even if the type changes between
  // renders.
  const Form = type === 'image' ? RankCard : RankPicture;
  return (
    <View>
      <Form shadow={shadows[shadowType]} />
      <PressArea
        testID={R.IDs.rankDetailButton}
        label={R.I18n.t('rank_detail')}
        onPress={action}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

interface FormProps {
  shadow?: ViewStyle;
}

function RankPicture({ shadow }: FormProps) {
  // Without a picture for the rank, the built-in one is shown whole ("contain"). A picture from
  // the account fills the frame and may lose its edges ("cover").
  const picture = useFirstAccount((account) => account?.tierMediaInfo?.BG_RANK);
  // Counts twice: as padding around the frame and as part of the plate's left offset. The plate
  // has an absolute position, which the padding of its parent does not move. With an inset of 16
  // it is 24 from the left, which is 8 from the frame's outer edge.
  const inset = R.Dimens.DeviceHeight({ small: 8, default: 16 });
  return (
    <View style={[{ padding: inset, paddingBottom: 0 }, shadow]}>
      <View style={[styles.frame, { borderColor: R.Colors.darker_silver }]}>
        <Picture
          source={picture ?? R.Images.ic_tier_default}
          resizeMode={picture ? 'cover' : 'contain'}
          style={styles.picture}
        />
      </View>
      <NameColumn left={8 + inset} />
    </View>
  );
}

/** Sizes for names of up to this many letters. */
const columns = [
  { upTo: 2, height: 100, fontSize: 32, marginTop: 0 },
  { upTo: 3, height: 132, fontSize: 32, marginTop: -6 },
  { upTo: 4, height: 139, fontSize: 28, marginTop: -10 },
  { upTo: 5, height: 139, fontSize: 24, marginTop: -10 },
];

/** The member's name on a hanging plate, written from top to bottom. */
function NameColumn({ left }: { left: number }) {
  const name = useAppSelector((state) => firstAccount(state)?.customer?.name ?? '');
  const plate = useFirstAccount((account) => account?.tierMediaInfo?.BG_USERNAME);
  const letters = splitName(name);
  // The entries go from short to long and find stops at the first that fits, so keep them in that
  // order. Three letters pass over the entry for 2 and get a plate 132 high with letters of 32.
  // Four get 139 and 28.
  const column = columns.find(({ upTo }) => letters.length <= upTo);
  // The line height equals the font size, so the letters stand close together: four of 28 take 112
  // of the plate's 139. The style for CUT comes later in the list and sets its own line height of
  // 20.
  const look = {
    color: R.Colors.light_black,
    fontFamily: R.Fonts.customerNameTitle,
    fontSize: column?.fontSize,
    lineHeight: column?.fontSize,
  };
  // Screen readers get the whole name as one label instead of single letters. The letters also
  // ignore the system's font scaling, as the plate's height is fixed.
  return (
    <View accessible role="img" aria-label={name} style={[styles.plate, { height: column?.height, left }]}>
      <Picture source={plate ?? R.Images.bg_username} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      <View style={{ marginTop: column?.marginTop }}>
        {letters.map((letter, index) => (
          <AppText
            key={index}
            maxFontSizeMultiplier={1}
            style={[styles.letter, look, letter === CUT && styles.cut]}
            text={letter}
          />
        ))}
      </View>
    </View>
  );
}

/** Makes the platform's colour 75% opaque. */
const ALPHA = 'BF';

function RankCard({ shadow }: FormProps) {
  const picture = useFirstAccount((account) => account?.tierMediaInfo?.BG_RANK);
  const idBackground = useFirstAccount((account) => account?.tierProperties?.CUSTOMER_ID_BG_COLOR);
  const idColor = useFirstAccount((account) => account?.tierProperties?.CUSTOMER_ID_COLOR);
  const nameColor = useFirstAccount((account) => account?.tierProperties?.CUSTOMER_NAME_COLOR);
  const id = useMemberNumber();
  const name = useMemberName();
  const { Colors, Dimens, Fonts } = R;
  // ALPHA is added to the account's colour as two more hex digits, so that colour has to have the
  // form #RRGGBB: #102030 becomes #102030BF. The theme's own colour is used as it is.
  const idLook: StyleProp<TextStyle> = {
    backgroundColor: idBackground ? idBackground + ALPHA : Colors.customerIDTitleBg,
    color: idColor ?? Colors.customerIDTitleText,
    fontFamily: Fonts.customerIDTitle,
  };
  const nameLook = { color: nameColor ?? Colors.customerNameTitleText, fontFamily: Fonts.customerNameTitle };
  return (
    <View
      style={{ paddingHorizontal: 32, paddingVertical: Dimens.DeviceHeight({ small: 8, normal: 16, default: 32 }) }}
    >
      <View style={[styles.card, { backgroundColor: Colors.white }, shadow]}>
        <Picture
          source={picture}
          placeholder={R.Images.ic_tier_card_default}
          style={[StyleSheet.absoluteFill, styles.cardPicture]}
        />
        <View style={styles.upperPart} />
        {!!id && <AppText numberOfLines={1} style={[styles.id, idLook]} text={R.I18n.t('customer_name_id', { id })} />}
        <View style={styles.name}>
          <TextSuffix
            text={{ value: name, style: [styles.nameText, nameLook] }}
            suffix={{
              value: R.I18n.lookup('customer_name_suffix'),
              style: [styles.nameText, styles.suffix, nameLook],
            }}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * The upper part takes 60% of the card, and the number and name share the rest: a card 320 wide is
 * 180 high and leaves them 72. The picture repeats the card's radius because a rounded view does
 * not clip its children by itself.
 */
const styles = StyleSheet.create({
  frame: { borderWidth: 2 },
  picture: { aspectRatio: 16 / 9, width: '100%' },
  plate: { alignItems: 'center', bottom: 16, justifyContent: 'center', position: 'absolute', width: 65 },
  letter: { textAlign: 'center' },
  cut: { letterSpacing: -3.2, lineHeight: 20, paddingLeft: 5 },
  card: { alignItems: 'center', aspectRatio: 16 / 9, borderRadius: 20 },
  cardPicture: { borderRadius: 20 },
  upperPart: { height: '60%', width: '100%' },
  id: { fontSize: 14, paddingHorizontal: 4 },
  name: { flex: 1, justifyContent: 'center', maxWidth: '100%', paddingHorizontal: 40 },
  nameText: { fontSize: 14 },
  suffix: { marginLeft: 4 },
});

function useBannerRank() {
  return { action: useHomeActions().openGroupRankDetail };
}

export const bannerRankViewBlock = block(BannerRankView, useBannerRank);
