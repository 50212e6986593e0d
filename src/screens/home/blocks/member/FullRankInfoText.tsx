/*
 * Builds three blocks from one component: the deadline, the targets, or both together. The hooks
 * at the end pick fields from the current account, and FullRankInfoText hands them to
 * joinedRankLines and draws the lines that come back. What a block shows thus depends on the
 * fields its hook passes on.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { R } from '#/resource/registry';
import { useCurrentAccount } from '#/uikit/points/PointAccounts';
import { joinedRankLines, type RankTexts } from '#/uikit/points/rankLines';

import { block } from '../block';
import { inColor } from '../inColor';
import { RankLines } from './RankFullInfo';

interface FullRankInfoProps extends RankTexts {
  style?: StyleProp<TextStyle>;
}

/** The current account's deadline and targets for the next rank and for this one, in two lines at most. */
export function FullRankInfoText({ style, ...texts }: FullRankInfoProps) {
  const lines = joinedRankLines(texts, (first, second) => `${first} ${second}`);
  // Without lines, even the empty column would take up its top margin of 4.
  if (lines.length === 0) return null;
  const { Colors, Dimens, Fonts } = R;
  // The caller's style comes after this one, so the colour and font of the deadline block replace
  // those given here.
  const look = {
    color: Colors.homeViewpercentToNextRankText ?? Colors.percentToNextRankText,
    fontFamily: Fonts.regular,
    fontSize: Dimens.isRatioEqualOrSmallerThanNormal ? 8 : 10,
  };
  return (
    <View style={styles.column}>
      <RankLines lines={lines} style={[styles.line, look, style]} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center', marginTop: 4, width: '100%' },
  line: { letterSpacing: 0.15 },
});

function useExpirationDate() {
  return {
    expirationDate: useCurrentAccount((account) => account?.expirationDate),
    style: { color: R.Colors.rankInfoExpirationDate, fontFamily: R.Fonts.expirationDate },
  };
}

/**
 * Shared by the two blocks that show targets. It calls hooks, so use it only at the top level of
 * another hook or component.
 */
function useNextRank() {
  return {
    percentToNextRank: useCurrentAccount((account) => account?.percentToNextRank),
    keepTargets: useCurrentAccount((account) => account?.keepTargets),
    isHighestRank: useCurrentAccount((account) => account?.isHighestRank),
  };
}

function useFullRankInfo() {
  return { ...useNextRank(), expirationDate: useCurrentAccount((account) => account?.expirationDate) };
}

function useNextRankText() {
  return { ...useNextRank(), style: inColor(R.Colors.homeViewpercentToNextRankText) };
}

export const expirationDateTextBlock = block(FullRankInfoText, useExpirationDate);
export const percentToNextRankTextBlock = block(FullRankInfoText, useNextRankText);
export const fullRankInfoTextBlock = block(FullRankInfoText, useFullRankInfo);
