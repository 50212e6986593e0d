/*
 * Stacks the parts of the summary from top to bottom: visits, balance, tier, progress bar and rank
 * hints. The caller passes render functions for most of the content, and a part whose function or
 * text is missing is left out. Colours, fonts and sizes are read from `R` during rendering, while
 * the fixed layout is in `styles`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { AppText } from '#/uikit/text/AppText';

import { ProgressBarPointView, type ProgressBarPointViewProps } from './ProgressBarPointView';

interface PointInfoViewProps extends ProgressBarPointViewProps {
  renderTxtVisited?: () => ReactNode;
  /** The balance is hidden if undefined. */
  renderTxtRedeemableBalance?: () => ReactNode;
  /**
   * Appears in brackets below the balance, and therefore only if the balance is shown too.
   */
  validDate?: string;
  /** The rank is hidden if undefined. */
  tierName?: string;
  /**
   * Drawn to the right of the tier's name, so it has no effect without `tierName`.
   */
  renderTierIcon?: (size: { width: number; height: number }) => ReactNode;
  /**
   * True by default: the bar disappears only if the caller passes false.
   */
  showProgressValue?: boolean;
  /** The hints below the bar. */
  renderTxtFullRank?: () => ReactNode;
}

/**
 * The size that is handed to `renderTierIcon`. The extra height in `Tier` is matched to it.
 */
const ICON = { width: 44, height: 44 };

function Title({ text }: { text: string }) {
  const { currentPointTitleText: color } = R.Colors;
  return (
    <AppText style={{ color, fontFamily: R.Fonts.pointTitle, fontSize: R.Dimens.pointTitleFontSize }} text={text} />
  );
}

function Balance({ validDate, children }: { validDate?: string; children: ReactNode }) {
  const dateStyle = {
    color: R.Colors.validDateText,
    fontFamily: R.Fonts.pointValidDate,
    fontSize: R.Dimens.validDateFontSize,
  };
  // `!!` turns an empty date into false. The empty string itself would end up directly in a View,
  // and React Native wants strings inside a Text.
  return (
    <View>
      <View style={[styles.balance, { height: R.Dimens.DeviceHeight({ large: 48, default: 44 }) }]}>
        <Title text={R.I18n.t('first_currency_title')} />
        {children}
      </View>
      {!!validDate && <AppText numberOfLines={1} style={[styles.date, dateStyle]} text={`(${validDate})`} />}
      <View style={[styles.line, { backgroundColor: R.Colors.pointLineColor }]} />
    </View>
  );
}

function Tier({ name, renderIcon }: { name: string; renderIcon: PointInfoViewProps['renderTierIcon'] }) {
  // An icon adds 20 to the row. From 34 this makes 54, and the top padding of 9 on iOS leaves 45,
  // just enough for the icon's 44.
  const height = R.Dimens.DeviceHeight({ large: 38, default: 34 }) + (renderIcon ? 20 : 0);
  // `minHeight` and not `height`, so the row can grow when a long name takes several lines.
  const place = {
    marginBottom: R.Dimens.isLongDevice ? 8 : 4,
    minHeight: height,
    paddingTop: os.branch === 'ios' ? 9 : 6,
  };
  const nameStyle = {
    color: R.Colors.currentRankTitleText,
    fontFamily: R.Fonts.currentRankTitle,
    fontSize: R.Dimens.currentRankInfoValueFontSize,
  };
  return (
    <View style={[styles.tier, place]}>
      <Title text={R.I18n.t('title_current_rank')} />
      <View style={styles.name}>
        <AppText style={[styles.nameText, nameStyle]} text={name} />
        {renderIcon?.(ICON)}
      </View>
    </View>
  );
}

/** A short summary of a member's visits, points and rank. */
export function PointInfoView(props: PointInfoViewProps) {
  // Only the progress bar has a default here. An undefined `progressValue` is passed on, and
  // `ProgressBarPointView` turns it into 0.
  const { renderTxtRedeemableBalance, tierName, showProgressValue = true } = props;
  return (
    <View style={[styles.panel, { backgroundColor: R.Colors.progressBackground }]}>
      {props.renderTxtVisited?.()}
      {renderTxtRedeemableBalance && <Balance validDate={props.validDate}>{renderTxtRedeemableBalance()}</Balance>}
      {!!tierName && <Tier name={tierName} renderIcon={props.renderTierIcon} />}
      {showProgressValue && (
        <ProgressBarPointView progressValue={props.progressValue} optionProgress={props.optionProgress} />
      )}
      {props.renderTxtFullRank?.()}
    </View>
  );
}

/**
 * `name` and `nameText` both have `flexShrink`, because React Native does not shrink items by
 * default. A long tier name thus wraps instead of pushing the icon out of the row.
 */
const styles = StyleSheet.create({
  panel: { paddingBottom: 16, paddingHorizontal: 16 },
  balance: { alignItems: 'flex-end', flexDirection: 'row', justifyContent: 'space-between' },
  date: { textAlign: 'right' },
  line: { height: 1, marginTop: 6 },
  tier: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  name: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 8 },
  nameText: { flexShrink: 1 },
});
