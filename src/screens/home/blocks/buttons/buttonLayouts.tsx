/*
 * Arranges the home's buttons in rows. Each entry of `arrangements` is a component that takes the
 * same props and hands its slots to Row, so a caller can switch between them by key. The entries
 * with two rows cut the slot list after the second button. ButtonGroup works one level lower, as
 * it puts several buttons where a single one would stand.
 */
import { Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';

export interface ArrangementProps {
  /** One for each button. An empty slot keeps its position. */
  slots: readonly ReactNode[];
  /**
   * Only SpaceBetween reads this. The other arrangements have fixed gaps or none.
   */
  spaceBetween: number;
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Height of the block with the background picture. The picture's offset is worked out from the
 * same number, so both change together.
 */
const TWO_ROWS = 112;

/**
 * The caller's style comes last and can replace the margin set here. Index keys fit because a slot
 * is known by its position.
 */
function Row({ slots, style }: { slots: readonly ReactNode[]; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.row, { marginHorizontal: R.Dimens.MARGIN_MEDIUM }, style]}>
      {slots.map((slot, index) => (
        <Fragment key={index}>{slot}</Fragment>
      ))}
    </View>
  );
}

/**
 * Takes no containerStyle, unlike the other arrangements.
 */
const Default = ({ slots }: ArrangementProps) => <Row slots={slots} style={{ marginBottom: R.Dimens.MARGIN_MEDIUM }} />;

const SpaceBetween = ({ slots, spaceBetween, containerStyle }: ArrangementProps) => (
  <Row slots={slots} style={[{ gap: spaceBetween, marginBottom: R.Dimens.MARGIN_MEDIUM }, containerStyle]} />
);

/**
 * Five slots give rows of two and three. With two slots or fewer the second row is empty but is
 * still rendered.
 */
const TwoRows = ({ slots, containerStyle }: ArrangementProps) => (
  <View style={[styles.band, styles.rows, { backgroundColor: R.Colors.homeBottomButtonsBg }, containerStyle]}>
    <Row slots={slots.slice(0, 2)} />
    <Row slots={slots.slice(2)} />
  </View>
);

function FixedHeight({ slots, containerStyle }: ArrangementProps) {
  const height = R.Dimens.DeviceHeight({ small: 76, default: 108 });
  return (
    <View
      style={[styles.band, styles.centred, { backgroundColor: R.Colors.homeBottomButtonsBg, height }, containerStyle]}
    >
      <Row slots={slots} style={styles.spaced} />
    </View>
  );
}

/** Continues the home's background picture behind the buttons. */
function TwoRowsBackground({ slots, containerStyle }: ArrangementProps) {
  const { ContentHeight, MAX_WIDTH } = R.Dimens;
  const { homeBottomButtonBgAbove, homeBottomButtonsBg } = R.Colors;
  // Lines up the lower edges of picture and block. With a ContentHeight of 600, top is 112 - 600 =
  // -488, and the picture ends at -488 + 600 = 112.
  const picture = { height: ContentHeight, top: TWO_ROWS - ContentHeight, width: MAX_WIDTH };
  return (
    <View style={[styles.behind, { backgroundColor: homeBottomButtonsBg }, containerStyle]}>
      <Picture source={R.Images.bg_home_view} style={[styles.picture, picture]} />
      <View style={[styles.band, { backgroundColor: homeBottomButtonBgAbove }]}>
        <Row slots={slots.slice(0, 2)} style={styles.spaced} />
        <Row slots={slots.slice(2)} />
      </View>
    </View>
  );
}

/** The arrangements that a tree can choose. */
export const arrangements = {
  default: Default,
  space_between: SpaceBetween,
  two_rows: TwoRows,
  fixed_height: FixedHeight,
  two_rows_background: TwoRowsBackground,
};

/** Buttons that share the space of one. */
export function ButtonGroup({ slots, containerStyle }: Omit<ArrangementProps, 'spaceBetween'>) {
  // A gap follows each slot before the last, and also the last one if its index is odd. Two slots
  // get two gaps, and three slots get two as well.
  const last = slots.length - 1;
  return (
    <View style={[styles.row, styles.group, containerStyle]}>
      {slots.map((slot, index) => (
        <Fragment key={index}>
          {slot}
          {(index < last || index % 2 === 1) && <View style={styles.gap} />}
        </Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  band: { paddingVertical: 8 },
  rows: { gap: 8 },
  centred: { justifyContent: 'center' },
  spaced: { marginBottom: 8 },
  behind: { height: TWO_ROWS, zIndex: -1 },
  picture: { left: 0, position: 'absolute' },
  // Gets the same share of the row as a single button.
  group: { flexShrink: 1, width: '100%' },
  gap: { width: 8 },
});
