/*
 * Draws the picture of a rank with the rank's name below it. The picture is built once and then,
 * depending on a constant of the edition, either wrapped in a press area or used as it is. The
 * component takes the rank from its props, so that the card can use it with its own data, while
 * the block at the end feeds it from the current account.
 */
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import type { ImageAsset } from '#/resource/images';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';
import { AppText } from '#/uikit/text/AppText';

import { useHomeActions } from '../../homeActionsContext';
import { block } from '../block';
import { useIsSignedIn } from '../memberIdentity';

interface TierImageProps {
  tierIcon?: string;
  /** For members whose rank has no picture. By default, the edition's own picture. */
  tierDefault?: ImageAsset;
  tierName?: string;
  hideRankName?: boolean;
  onTierPress?: () => void;
  /** For the picture. */
  style?: StyleProp<ImageStyle>;
  mode?: 'DEFAULT' | 'SELF_CENTER';
}

/** The picture of the member's rank. */
export function TierImageView(props: TierImageProps) {
  const { tierIcon, tierDefault, tierName, hideRankName = false, onTierPress, style, mode } = props;
  // Without a signed-in member the icon is withheld even if the caller passes one, which leaves
  // the placeholder.
  const isSignedIn = useIsSignedIn();
  const { Colors, Dimens, Fonts } = R;
  const name = { color: Colors.mainHomeCurrentPointValueText ?? Colors.currentPointValueText, fontFamily: Fonts.bold };
  // The picture carries the rank's name as its label only when the name below is hidden; otherwise
  // the text already says it. The caller's style comes last and can replace the default square
  // size.
  const picture = (
    <Picture
      source={isSignedIn ? tierIcon : undefined}
      placeholder={tierDefault ?? R.Images.ic_tier_default}
      resizeMode="contain"
      label={hideRankName ? tierName : undefined}
      style={[{ height: Dimens.tierImageSize, width: Dimens.tierImageSize }, style]}
    />
  );
  return (
    <View style={[styles.box, mode === 'SELF_CENTER' && styles.selfCentred]}>
      {R.Constants.enableTouchableOnRankIcon ? (
        <PressArea label={R.I18n.t('rank_detail')} onPress={onTierPress}>
          {picture}
        </PressArea>
      ) : (
        picture
      )}
      {!hideRankName && (
        <View style={styles.name}>
          <AppText adjustsFontSizeToFit numberOfLines={1} style={[styles.nameText, name]} text={tierName} />
        </View>
      )}
    </View>
  );
}

/**
 * The name has a fixed width of 72, so a long one shrinks instead of widening the box.
 */
const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  selfCentred: { alignSelf: 'center' },
  name: { alignItems: 'center', width: 72 },
  nameText: { fontSize: 12 },
});

/**
 * Takes tierIcon directly and does not look into the media info, unlike the hook of the rank card.
 * The press always leads to the rank's detail, not to that of a group.
 */
function useTierImage() {
  return {
    tierName: useCurrentAccount((account) => account?.tierName),
    tierIcon: useCurrentAccount((account) => account?.tierIcon),
    onTierPress: useHomeActions().openRankDetail,
  };
}

export const tierImageBlock = block(TierImageView, useTierImage);
