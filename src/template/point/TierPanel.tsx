/*
 * Frames the member's name, tier icon and tier name in a panel of the height the caller sets.
 * Content is capped at that height less the frame on both sides, and the icon gives way first when
 * lines below it need room. Until registration is done, the separator, the tier name and the
 * caller's children are all left out. The icon area and the tier name share one press handler.
 */
import type { ReactNode } from 'react';
import { type ImageStyle, StyleSheet, View } from 'react-native';

import { openRankDetail } from '#/core/navigation/commonPages';
import { R } from '#/resource/registry';
import type { PointAccountView } from '#/store/selectors/pointAccount';
import { PressArea } from '#/uikit/buttons/PressArea';
import { BorderPanel } from '#/uikit/layout/BorderPanel';

import { Components, Values } from './material';
import { RankDetailArea } from './RankDetailArea';

/** Space between the panel's edge and its content. */
const FRAME = 10;

interface TierPanelProps {
  /** The current account if undefined. */
  account?: PointAccountView;
  /**
   * Handed on to openRankDetail as it is, undefined included.
   */
  retailer?: { tierInfoUrl?: string };
  height: number;
  /**
   * Comes last in the icon's styles, so it overrides the margins set there. It is a starting size,
   * since the icon may shrink.
   */
  iconSize: ImageStyle;
  nameMargin?: number;
  hasPicture?: boolean;
  /** Stands under the tier's name. */
  children?: ReactNode;
}

/** A framed panel with the member's name, and the tier's icon and name. These two open the page about ranks. */
export function TierPanel(props: TierPanelProps) {
  const { account, retailer, height, iconSize, nameMargin, hasPicture, children } = props;
  const { Colors, Dimens, Enums, Fonts } = R;
  const width = Dimens.MAX_WIDTH - 2 * Dimens.MARGIN_LARGE;
  // False while the register button is to be drawn, which hides the children as well. Callers
  // can't rely on their content being visible.
  const isRegistered = Values.valNotDrawRegisterButton;
  // Takes the colour from the given account, or from the current state without one. If that source
  // has no colour, the default rank colour applies.
  const tierColor = (account ?? Values.state).tierColor;
  const tierName = {
    color: tierColor ?? Colors.currentRankValueText,
    fontFamily: Fonts.point,
    fontSize: Dimens.isSmallHeight ? 16 : 20,
  };
  // RankDetailArea drops this handler when the edition's icons are buttons themselves. The tier
  // name keeps it in either case.
  const press = () => openRankDetail(retailer);
  return (
    <BorderPanel
      borderStyle={Enums.BORDER_STYLE.Thin}
      borderColor={Colors.pointBorderColor1}
      useBackgroundImage={hasPicture}
      width={width}
      height={height}
      style={[styles.panel, { backgroundColor: Colors.pointBackground1, margin: Dimens.MARGIN_LARGE, marginBottom: 0 }]}
    >
      <View style={[styles.content, { maxHeight: height - 2 * FRAME, width }]}>
        {Components.txtCustomerName?.({ marginBottom: nameMargin, paddingLeft: 5 }, undefined, false, account)}
        {isRegistered && (
          <View style={[styles.line, { backgroundColor: Colors.pointLineColor, marginBottom: Dimens.MARGIN_SMALL }]} />
        )}
        <RankDetailArea onPress={press} style={styles.shrinking}>
          {Components.iconTier?.(
            [styles.shrinking, { marginBottom: Dimens.MARGIN_SMALL, marginTop: 0 }, iconSize],
            undefined,
            account,
          )}
        </RankDetailArea>
        {isRegistered && (
          <View style={styles.tier}>
            <PressArea onPress={press}>{Components.txtTierName?.([styles.tierName, tierName], account)}</PressArea>
            {children}
          </View>
        )}
      </View>
    </BorderPanel>
  );
}

/**
 * The shrinking style is needed on both the press area and the icon inside it. React Native views
 * don't shrink by default, so leaving it off the area would keep the icon's full height.
 */
const styles = StyleSheet.create({
  panel: { alignItems: 'center', justifyContent: 'center' },
  content: { alignItems: 'center', paddingHorizontal: 32 },
  // The icon shrinks if the lines below it need more room.
  shrinking: { flexShrink: 1 },
  line: { alignSelf: 'stretch', height: 1 },
  tier: { alignItems: 'center', alignSelf: 'stretch' },
  tierName: { margin: 0 },
});
