/*
 * Draws a block of fixed height with two columns: ranking and order link on the left, and stamp,
 * exchange and history buttons on the right. The block's height is added up from the right column,
 * and the ranking box on the left fills whatever remains there. Most presses go to the home's
 * action context, but the order button is a CMSLink with its own section key and default address.
 * The sizes of the device decide the spacing, the history button's height and the fonts.
 */
import { type ComponentProps, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { R } from '#/resource/registry';
import { CMSLink } from '#/uikit/buttons/CMSLink';
import { PressArea } from '#/uikit/buttons/PressArea';
import { PointUnitText } from '#/uikit/points/PointUnitText';
import { useStandings } from '#/uikit/points/useStandings';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { useHomeActions } from '../../homeActionsContext';

/**
 * Both props are optional. Without them the stamp button opens the tap service and the spacing is
 * the default one.
 */
interface MivraButtonsProps {
  /** What the button for stamps opens: the QR scan or the tap service. */
  earnButtonType?: 'scan_qr' | 'quarvel';
  /** "scale" leaves more space between the buttons. */
  layout?: 'scale' | 'default';
}

/**
 * The padding is used around the block and between the columns, the gap between the buttons of one
 * column. On a small device both layouts have a gap of 4; with the default sizes "scale" has 16
 * and the other 8.
 */
function spacing(layout: MivraButtonsProps['layout']): { padding: number; gap: number } {
  const { DeviceHeight, isRatioEqualOrSmallerThanNormal: isShort } = R.Dimens;
  if (layout === 'scale') {
    return { padding: isShort ? 8 : 16, gap: DeviceHeight({ small: 4, normal: 8, default: 16 }) };
  }
  // Also covers a layout that is undefined.
  return { padding: DeviceHeight({ small: 8, default: 16 }), gap: DeviceHeight({ small: 4, default: 8 }) };
}

/** The ranking and four buttons in two columns. */
export function MivraButtonsView({ earnButtonType = 'quarvel', layout }: MivraButtonsProps) {
  const { openPointExchange, openPointHistory, openRanking, openTapService, scanCode } = useHomeActions();
  const { padding, gap } = spacing(layout);
  // Height of the history button, which is part of the block's height. With padding 16, gap 8 and
  // history 24, the block is 2 * 44 + 2 * 8 + 24 + 16 = 144. Less the lower padding, that leaves
  // 128 for the right column: 44 + 8 + 44 + 8 + 24. A further button there needs its own term in
  // the sum.
  const history = R.Dimens.DeviceRatio({ small: 16, large: 32, default: 24 });
  const { Enums, I18n, IconName, IDs } = R;
  // Picks both the icon and the action, so the two cannot disagree. The text and the test ID are
  // the same in both cases.
  const isScan = earnButtonType === 'scan_qr';
  return (
    <View
      style={[
        styles.columns,
        { gap: padding, height: 2 * FINGER + 2 * gap + history + padding, paddingBottom: padding },
        { paddingHorizontal: padding },
      ]}
    >
      <View style={[styles.column, { gap }]}>
        <RankingBox onPress={openRanking} />
        <CMSLink
          sectionKey={Enums.CMS_EXTERNAL_KEYS.HOME_MENU}
          defaultURL={R.Constants.mivraHomeOrderUrl}
          title={I18n.t('btn_go_order')}
        >
          <View style={[styles.square, { backgroundColor: R.Colors.pointViewButtonBackground }]}>
            <Label icon={IconName.ic_home_btn_order} text={I18n.t('btn_go_order')} />
          </View>
        </CMSLink>
      </View>
      <View style={[styles.column, { gap }]}>
        <SquareButton testID={IDs.quarvelButton} onPress={isScan ? scanCode : openTapService}>
          <Label icon={isScan ? IconName.ic_scan_qr_code : IconName.ic_cachet} text={I18n.t('btn_earn_stamp')} />
        </SquareButton>
        <SquareButton testID={IDs.exchangeGiftButton} onPress={openPointExchange}>
          <Label icon={IconName.ic_reward} text={I18n.t('home_exchange_point_button')} />
        </SquareButton>
        <HistoryButton height={history} onPress={openPointHistory} />
      </View>
    </View>
  );
}

/**
 * Height of a square button. The style sheet below reads it while the module loads, so it has to
 * be declared before that call.
 */
const FINGER = 44;

/**
 * The children reach PressArea through the rest props of SquareButton.
 */
interface ButtonProps extends Pick<ComponentProps<typeof PressArea>, 'testID' | 'hitSlop'> {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * The caller's style comes last. HistoryButton relies on this to replace the height and the corner
 * radius.
 */
const SquareButton = ({ style, ...others }: ButtonProps) => (
  <PressArea {...others} style={[styles.square, { backgroundColor: R.Colors.pointViewButtonBackground }, style]} />
);

/**
 * Returns a fragment, so icon and text become direct children of the button and follow its row
 * direction and centring.
 */
function Label({ icon, text }: { icon?: string; text: string }) {
  const { Colors, Dimens, Fonts } = R;
  // The line height never drops below 14: a font of 10 would give 12.5 and gets 14, while a font
  // of 16 gets 20.
  const look = {
    color: Colors.pointViewButtonText,
    fontFamily: Fonts.titleBottomButton,
    fontSize: Dimens.PointButtonFontSize,
    lineHeight: Math.max(14, 1.25 * Dimens.PointButtonFontSize),
  };
  return (
    <>
      <Icon name={icon} size={20} color="white" />
      <AppText maxFontSizeMultiplier={1.2} numberOfLines={2} style={[styles.label, look]} text={text} />
    </>
  );
}

/**
 * The height comes from the parent, because the block's total height counts on it. Icon and text
 * have smaller sizes for the small device ratio.
 */
function HistoryButton({ height, onPress }: { height: number; onPress: () => void }) {
  const { Dimens, Fonts, I18n, IconName, IDs } = R;
  const size = (small: number, usual: number) => Dimens.DeviceRatio({ small, default: usual });
  return (
    <SquareButton
      testID={IDs.pointHistoryButton}
      // The area for touches ends at the block's lower edge, and does not reach the button above.
      hitSlop={4}
      onPress={onPress}
      style={[styles.pill, { height }]}
    >
      <Icon name={IconName.ic_history_point ?? IconName.ic_history} size={size(10, 16)} color="white" />
      <AppText
        maxFontSizeMultiplier={1.2}
        numberOfLines={1}
        style={[styles.history, { fontFamily: Fonts.titleBottomButton, fontSize: size(8, 10) }]}
        text={I18n.t('home_point_history')}
      />
    </SquareButton>
  );
}

function RankingBox({ onPress }: { onPress: () => void }) {
  // Undefined if the standings are empty. That case and a position of 0 both show the text for no
  // position.
  const position = useStandings()[0]?.position;
  const { Colors, Dimens, Fonts, I18n } = R;
  // Sets the height of the number's box and its font size to the same value, 24 or 32.
  const isShort = Dimens.isRatioEqualOrSmallerThanNormal;
  const color = Colors.primary;
  const none = {
    color: Colors.rankingCurNoPosColor,
    fontFamily: Fonts.rankingCurNoPosFont,
    fontSize: Dimens.rankingCurNoPosSize,
  };
  return (
    <PressArea testID={R.IDs.rankingButton} onPress={onPress} style={[styles.ranking, { borderColor: color }]}>
      <AppText style={[styles.rankingTitle, { fontFamily: Fonts.bold }]} text={I18n.t('detail_ranking_title')} />
      <View style={[styles.rankingLine, { backgroundColor: Colors.rankingPositionBoxSeperateLine }]} />
      {position ? (
        <View style={[styles.position, { height: isShort ? 24 : 32 }]}>
          <PointUnitText
            animated
            point={position}
            pointStyle={[styles.number, { color, fontFamily: Fonts.point, fontSize: isShort ? 24 : 32 }]}
            unit={I18n.t('detail_ranking_label')}
            unitStyle={[styles.unit, { color, fontFamily: Fonts.rankingPositionUnit ?? Fonts.pointUnit }]}
          />
        </View>
      ) : (
        <AppText adjustsFontSizeToFit numberOfLines={1} style={none} text={I18n.t('detail_ranking_nopos')} />
      )}
    </PressArea>
  );
}

/**
 * The ranking box has flex 1 and no height of its own, so it takes what the order button and the
 * gap leave in the left column.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: 'row' },
  column: { flex: 1 },
  square: {
    alignItems: 'center',
    borderColor: 'white',
    borderRadius: 4,
    borderWidth: 1,
    flexDirection: 'row',
    height: FINGER,
    justifyContent: 'center',
    paddingHorizontal: 4,
    width: '100%',
  },
  label: { flexShrink: 1, paddingLeft: 8, textAlign: 'center' },
  pill: { borderRadius: 16 },
  history: { color: 'white', letterSpacing: 0.15, paddingLeft: 8, textAlign: 'center' },
  ranking: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: 4,
    borderWidth: 2,
    flex: 1,
    justifyContent: 'center',
  },
  rankingTitle: { fontSize: 10 },
  rankingLine: { height: 1, marginBottom: 4, marginTop: 3, width: 64 },
  position: { alignItems: 'center', justifyContent: 'center' },
  number: { paddingHorizontal: 4 },
  unit: { fontSize: 16, letterSpacing: 0.24, marginLeft: 0 },
});
