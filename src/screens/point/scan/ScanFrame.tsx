/*
 * Draws the overlay of the scanner: a dark veil with a square window, four corner marks, a moving
 * line or a spinner, a link for a scanned address and a guide text. All of them take their measure
 * from `side()`, so the hole in the veil, the marks and the offsets of the texts fit together. The
 * layout settings in `R` decide whether the guide stands above the window or in a panel below it.
 * The props say whether the line moves and where the spinner appears.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, type LayoutRectangle, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { Communication } from '#/core/communication';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { displayUrlWithoutProtocol } from '#/core/utils/links';
import { wantsReducedMotion } from '#/platform/reducedMotion';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { nativeDriver } from '#/uikit/motion/nativeDriver';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/**
 * The veil and the lower panel share this color, so that they look like one surface.
 */
const VEIL = 'rgba(0, 0, 0, 0.65)';
/**
 * Used for the hole in the veil, the corner marks and the clipped track of the line, which have to
 * follow the same curve.
 */
const RADIUS = 8;

/**
 * Leaves 64 on both sides of the window: a `MAX_WIDTH` of 390 gives a side of 262.
 */
const side = () => R.Dimens.MAX_WIDTH - 128;
const spinnerColor = () => R.Colors.scanQRIndicator ?? R.Colors.primary;
/**
 * Says whether the layout wants a guide text at the given place. It is false for both places when
 * guides are switched off.
 */
const isGuided = (position: 'top' | 'bottom') =>
  R.Layout.useGuildForScanQR && R.Layout.guildForScanQRPosition === position;

/** The outline of the page and that of a window with round corners. `evenodd` fills only the area between them. */
function veilPath({ width, height }: LayoutRectangle): string {
  const length = side();
  // The window lies in the middle of the measured area. In an area of 390 by 600 with a side of
  // 262, `left` is 64, `top` is 169, and the straight part between two corners is 262 - 16 = 246.
  const [left, top, straight] = [(width - length) / 2, (height - length) / 2, length - 2 * RADIUS];
  // A quarter circle relative to the current point. The signs give its direction: (1, 1) goes 8
  // right and 8 down, which is the upper right corner.
  const corner = (x: number, y: number) => `a${RADIUS} ${RADIUS} 0 0 1 ${x * RADIUS} ${y * RADIUS}`;
  // Begins behind the upper left corner and runs clockwise through the four edges, with a corner
  // after each. The steps add up to zero, so the path ends where it began.
  return [
    `M0 0H${width}V${height}H0Z M${left + RADIUS} ${top}h${straight}${corner(1, 1)}v${straight}${corner(-1, 1)}`,
    `h${-straight}${corner(-1, -1)}v${-straight}${corner(1, -1)}Z`,
  ].join('');
}

function Veil() {
  // The size is known only after the first layout. Until then a plain ground covers the whole
  // area, so the camera's picture does not flash up bright. It goes away once the path is drawn,
  // since both together would be darker.
  const [layout, setLayout] = useState<LayoutRectangle>();
  return (
    <View
      style={[StyleSheet.absoluteFill, !layout && { backgroundColor: VEIL }]}
      onLayout={({ nativeEvent }) => setLayout(nativeEvent.layout)}
    >
      {layout && (
        <Svg width={layout.width} height={layout.height}>
          <Path d={veilPath(layout)} fill={VEIL} fillRule="evenodd" />
        </Svg>
      )}
    </View>
  );
}

const easing = Easing.inOut(Easing.quad);
/**
 * Milliseconds for one way, so down and back take 5000.
 */
const SWEEP = 2500;

/** Moves up and down the window. For members who want less motion, it stays in the middle. */
function ScanLine({ isMoving }: { isMoving: boolean }) {
  // A share of the way and not a distance: 0 is the upper end and 1 the lower. For less motion it
  // stays at 0.5, the middle.
  const place = useLazyRef(() => new Animated.Value(wantsReducedMotion() ? 0.5 : 0));
  useEffect(() => {
    if (!isMoving || wantsReducedMotion()) return undefined;
    // `isInteraction: false` matters because the loop has no end. As an interaction, it would hold
    // back work that waits in the `InteractionManager`.
    const move = (toValue: number) =>
      Animated.timing(place, {
        toValue,
        duration: SWEEP,
        easing,
        isInteraction: false,
        useNativeDriver: nativeDriver,
      });
    // Ends at 0, where it began, so the next round starts without a jump.
    const sweep = Animated.loop(Animated.sequence([move(1), move(0)]));
    sweep.start();
    // Runs when `isMoving` changes or the line unmounts; the loop would otherwise go on.
    return () => sweep.stop();
  }, [isMoving, place]);
  // Goes 12 beyond both edges, where the track clips the line. With a side of 262 it runs from -12
  // to 274, and 0.5 gives 131, half the side.
  const translateY = place.interpolate({ inputRange: [0, 1], outputRange: [-12, side() + 12] });
  return (
    <View style={styles.track}>
      <Animated.View style={[styles.line, { transform: [{ translateY }] }]} />
    </View>
  );
}

/**
 * With an offset of -2 and a width of 4, each mark lies half outside the window and half inside.
 */
const corners = [
  { top: -2, left: -2, borderTopWidth: 4, borderLeftWidth: 4, borderTopLeftRadius: RADIUS },
  { top: -2, right: -2, borderTopWidth: 4, borderRightWidth: 4, borderTopRightRadius: RADIUS },
  { bottom: -2, left: -2, borderBottomWidth: 4, borderLeftWidth: 4, borderBottomLeftRadius: RADIUS },
  { bottom: -2, right: -2, borderBottomWidth: 4, borderRightWidth: 4, borderBottomRightRadius: RADIUS },
];

/** A scanned web address. A press opens it outside the app. */
function AddressPill({ address }: { address: string }) {
  const { cornerColor, scanQRUrlDetectedBg, scanQRUrlDetectedText: color } = R.Colors;
  // The pill is centered in the same area as the window and then moved down. With a side of 262 it
  // moves by 131 + 36 = 167; as it is 32 high, it begins 20 below the window.
  return (
    <PressArea
      role="link"
      hitSlop={6}
      onPress={() => Communication.launchURL(address)}
      style={[
        styles.pill,
        { backgroundColor: scanQRUrlDetectedBg ?? cornerColor, maxWidth: R.Dimens.MAX_WIDTH - 32 },
        { transform: [{ translateY: side() / 2 + 36 }] },
      ]}
    >
      <AppText
        numberOfLines={1}
        maxFontSizeMultiplier={1.2}
        style={[styles.address, { color, fontFamily: R.Fonts.bold }]}
        text={displayUrlWithoutProtocol(address)}
      />
      <Icon name={R.IconName.ic_next} size={20} color={color} />
    </PressArea>
  );
}

interface ScanFrameProps {
  /** The camera shows pictures. */
  isReady: boolean;
  /** A code is being processed. */
  isReading: boolean;
  address: string;
  /** Some openers hide the guide text at the lower edge. */
  hasGuide: boolean;
  /** The guide text speaks of a visit instead of a purchase. */
  purchased: boolean;
}

/** Lies over the camera's picture: a window for the code, and a guide text. */
export function ScanFrame({ isReady, isReading, address, hasGuide, purchased }: ScanFrameProps) {
  // The panel needs both the layout's setting and the opener's consent; the text above the window
  // depends on the layout alone. With a panel, the spinner appears there and the line stays in the
  // window, standing still. Without one, the spinner takes the place of the line.
  const hasPanel = hasGuide && isGuided('bottom');
  const length = side();
  return (
    <>
      <View style={styles.focus}>
        <Veil />
        {isGuided('top') && (
          <AppText
            style={[
              styles.topGuide,
              { fontFamily: R.Fonts.bold, transform: [{ translateY: -(length + 24) / 2 - 32 }] },
            ]}
            text={R.I18n.t('scan_guild_to_purchase')}
          />
        )}
        <View style={{ height: length, width: length }}>
          {corners.map((corner, index) => (
            <View key={index} style={[styles.corner, { borderColor: R.Colors.cornerColor }, corner]} />
          ))}
          {isReading && !hasPanel ? (
            <Spinner label={R.I18n.t('scan_qr_code')} color={spinnerColor()} style={StyleSheet.absoluteFill} />
          ) : (
            <ScanLine isMoving={isReady && !isReading} />
          )}
        </View>
        {address !== '' && <AddressPill address={address} />}
      </View>
      {hasPanel && (
        <View style={styles.panel}>
          {isReading ? (
            <Spinner size="small" label={R.I18n.t('scan_qr_code')} color={spinnerColor()} />
          ) : (
            <AppText
              style={styles.guide}
              text={R.I18n.t(purchased ? 'scan_guild_to_visit' : 'scan_guild_to_purchase')}
            />
          )}
        </View>
      )}
    </>
  );
}

/**
 * `focus` and `panel` share the free height two to one, so the window moves up when there is a
 * panel. Without it, `focus` takes all of that height.
 */
const styles = StyleSheet.create({
  focus: { alignItems: 'center', flex: 2, justifyContent: 'center' },
  corner: { height: 24, position: 'absolute', width: 24 },
  track: {
    ...StyleSheet.absoluteFill,
    borderRadius: RADIUS,
    marginHorizontal: 1,
    marginVertical: 2,
    overflow: 'hidden',
  },
  line: { backgroundColor: '#fcdf01', borderRadius: 1, boxShadow: '0 0 2px #fccb00', height: 2 },
  topGuide: { color: 'white', fontSize: 24, position: 'absolute', textAlign: 'center' },
  pill: {
    alignItems: 'center',
    borderRadius: 16,
    flexDirection: 'row',
    height: 32,
    paddingHorizontal: 16,
    position: 'absolute',
  },
  address: { flexShrink: 1, fontSize: 16, lineHeight: 18 },
  panel: { alignItems: 'center', backgroundColor: VEIL, flex: 1, justifyContent: 'center' },
  guide: { color: 'white', fontSize: 16, marginHorizontal: 8, textAlign: 'center' },
});
