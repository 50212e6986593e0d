/*
 * Splits members by whether they have a previous tier and lets the slots change together on that
 * one test. At the entry rank the top shows a guideline and the bottom a scan button, with no
 * points line. Later the top shows visits from the first currency beside the last check-in, the
 * bottom shows the usual buttons, and the second currency appears as points. The slots call
 * isAtEntryRank separately, so a change to the rule belongs there and not in a single slot.
 */
import { StyleSheet, View } from 'react-native';

import { useConnectionCheck } from '#/core/connectionCheck';
import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import { firstAccountId } from '#/store/selectors/membership';
import { CMSLink } from '#/uikit/buttons/CMSLink';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { AppText } from '#/uikit/text/AppText';

import type { PointSlots } from '../pointBlocks';
import { Default } from './Default';
import { LastCheckinView } from './LastCheckinView';
import { Components, Values } from './material';
import { PointUnitView } from './PointUnitView';

/**
 * Read from Values on each call, so the slots follow the current state. An empty or absent
 * previous tier counts as entry rank.
 */
const isAtEntryRank = () => !Values.state.previousTier;

function top() {
  if (!Values.props.user.isLoggedIn) return null;
  // The fallbacks use bold and point, which therefore have to come earlier in the same pattern. An
  // edition without a special visit font gets the point font for the number and bold for the unit.
  const { bold, point, pointGuideline, visistedNumber = point, visitedUnitText = bold } = R.Fonts;
  return (
    <View style={styles.top}>
      {Components.txtCustomerName?.()}
      {isAtEntryRank() ? (
        <AppText
          style={[styles.guideline, { color: R.Colors.white, fontFamily: pointGuideline }]}
          text={R.I18n.t('title_point_notice')}
        />
      ) : (
        <View style={styles.columns}>
          <PointUnitView
            prefix={R.I18n.t('store_visited')}
            pointStyle={{ fontFamily: visistedNumber }}
            unitStyle={{ fontFamily: visitedUnitText }}
            style={styles.column}
          />
          <LastCheckinView />
        </View>
      )}
    </View>
  );
}

/**
 * A component of its own because useConnectionCheck is a hook and this button is drawn only at the
 * entry rank. Calling the hook in the slot function would tie it to that condition.
 */
function ScanButton() {
  const checkConnection = useConnectionCheck();
  const { Colors, Dimens, Fonts, I18n } = R;
  const scan = () => {
    // A failed check ends the press here, so the scan page isn't opened.
    if (!checkConnection()) return;
    // The account id is worked out at the press, from the props that Values holds then.
    NavigationService.navigate('ScanQR', {
      navTitle: I18n.t('scan_qr_code'),
      accountId: firstAccountId(Values.props),
      useBypassCode: R.Constants.useBypassCodeInScanQR,
    });
  };
  return (
    <View style={[styles.button, { padding: Dimens.PADDING_MEDIUM }]}>
      <ColoredButton
        title={I18n.t('btn_stamp_quelbo')}
        titleColor={Colors.quelboGoToScanButtonText}
        fontSize={16}
        boldStyle={{ fontFamily: Fonts.titleBottomButton }}
        backgroundColor={Colors.quelboGoToScanButtonBg}
        iconSize={Dimens.PointButtonIconSize}
        style={{ height: Dimens.ButtonHeight }}
        onClicked={scan}
      />
    </View>
  );
}

/** The label has a question mark that opens a page about points. */
const pointsLabel = () => (
  <CMSLink sectionKey="EXTERNAL_POINT_INFO" defaultURL={R.Constants.pointInfoURL} hitSlop={8}>
    <View style={styles.label}>
      <AppText style={styles.labelText} text={R.I18n.t('title_current_point')} />
      <View style={styles.question}>
        <AppText style={styles.questionMark} maxFontSizeMultiplier={1} text="?" />
      </View>
    </View>
  </CMSLink>
);

/** On a short phone there is room for only one line below the ring. */
const pointsLook = () =>
  R.Dimens.isRatioEqualOrSmallerThanNormal
    ? { height: 24, pointSize: 24, unitSize: 16, style: styles.oneLine }
    : { height: 32, pointSize: 32, unitSize: 20 };

/** New members are led to their first scan. The others see their visits and points. */
export const Quelbo: PointSlots = {
  ...Default,
  TopView: top,
  BottomView: () => (isAtEntryRank() ? <ScanButton /> : Components.btnBottomButtons?.()),
  // Priority 2 becomes index 1 in PointUnitView, whereas the visits above use the default first
  // currency. On a short phone the spread style turns that view's container into a row, so the
  // label stands beside the 24-high number. Otherwise the label stays above a line of 32.
  BottomPointView: () =>
    isAtEntryRank() ? null : (
      <View style={styles.points}>
        <PointUnitView currencyPriority={2} labelComponent={pointsLabel()} {...pointsLook()} />
      </View>
    ),
};

const styles = StyleSheet.create({
  top: { alignItems: 'center', flex: 0.4, justifyContent: 'center', width: '100%' },
  guideline: { fontSize: 20, marginTop: 16, textAlign: 'center' },
  columns: { flexDirection: 'row', marginHorizontal: 4 },
  column: { flex: 1 },
  button: { width: '100%' },
  points: { flexGrow: 1, justifyContent: 'flex-end' },
  oneLine: { flexDirection: 'row', gap: 8, justifyContent: 'center' },
  label: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  labelText: { color: 'white', fontSize: 12 },
  question: {
    alignItems: 'center',
    borderColor: 'white',
    borderWidth: 1,
    height: 14,
    justifyContent: 'center',
    marginLeft: 4,
    width: 14,
  },
  questionMark: { color: 'white', fontSize: 10, lineHeight: 12 },
});
