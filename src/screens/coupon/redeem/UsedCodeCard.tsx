/*
 * Shows the record of a finished use: picture, title, countdown, number and QR code. The countdown
 * derives the seconds left from redeemDate, and when they reach zero it calls the same onClose as
 * the close disc. Number and QR code are both drawn from humanCode, so staff can type or scan the
 * same value. The countdown and the guide belong to the title's section and are drawn with it.
 */
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { spelled } from '#/core/utils/text';
import type { CouponInfo } from '#/database/records/coupon';
import { QrCode } from '#/platform/codes';
import { repeatsLabel } from '#/platform/dialog';
import { useEffectEvent } from '#/platform/useEffectEvent';
import { R } from '#/resource/registry';
import { CloseDisc } from '#/uikit/buttons/CloseDisc';
import { AdjustBrightnessView } from '#/uikit/codes/AdjustBrightnessView';
import { AppText } from '#/uikit/text/AppText';

import { CouponPicture } from '../parts/CouponPicture';
import { clockText, useSecondsToShow } from './countdown';

interface UsedCodeCardProps {
  /** The record of the use. */
  info: CouponInfo;
  onClose: () => void;
}

/**
 * The width that numberSize keeps free for the label beside the number. The label's style does not
 * set it, so a longer or larger label needs a new value here.
 */
const LABEL_WIDTH = 90;

interface SectionProps {
  title: string;
  isMain?: boolean;
  children: ReactNode;
}

/**
 * A coloured band with a heading, over a padded area for the content. The main one holds the
 * coupon's title, which the popup's layer already has as its label, hence repeatsLabel there
 * alone. Its title may take three lines, but one on low screens, to leave room for the code.
 */
function Section({ title, isMain = false, children }: SectionProps) {
  const { Colors, Dimens } = R;
  const band = isMain ? Colors.couponPopupHumanCodeTitleBackground : Colors.grey40;
  return (
    <>
      <View style={[styles.band, { backgroundColor: band }]}>
        <AppText
          {...(isMain && repeatsLabel)}
          role="heading"
          numberOfLines={isMain && !Dimens.isSmallHeight ? 3 : 1}
          style={[
            styles.bandText,
            { color: isMain ? 'white' : Colors.dark, fontFamily: R.Fonts.bold, fontSize: isMain ? 20 : 16 },
          ]}
          text={title}
        />
      </View>
      <View style={[styles.section, { backgroundColor: isMain ? Colors.couponCountDownBackground : Colors.white }]}>
        {children}
      </View>
    </>
  );
}

/** Counts down the time for which the code may be shown. Then the card closes. */
function TimeLeft({ info, onClose }: UsedCodeCardProps) {
  const seconds = useSecondsToShow(info.redeemDate);
  // Calls the latest onClose without making it a dependency, so a new function from the owner does
  // not run the effect again.
  const close = useEffectEvent(onClose);
  // Compares with exactly 0, because seconds may also be undefined. That is displayed like 0 but
  // must not close the card.
  const isOver = seconds === 0;
  // Closing changes the owner's state, so it waits for an effect. The effect also runs after the
  // first render, so a card whose time is already over closes at once.
  useEffect(() => {
    if (isOver) close();
  }, [isOver]);
  const color = R.Colors.couponCountDown;
  return (
    <View style={styles.row}>
      <AppText numberOfLines={1} style={[styles.label, { color }]} text={R.I18n.t('remaining_time')} />
      <AppText
        role="timer"
        numberOfLines={1}
        adjustsFontSizeToFit
        maxFontSizeMultiplier={1}
        style={[styles.time, { color, fontFamily: R.Fonts.point }]}
        text={clockText(seconds ?? 0)}
      />
    </View>
  );
}

/** The font size at which the code fills the card's width, so that staff can read it easily. */
function numberSize(code: string): number {
  // The 32 is the section's padding on both sides, and a character is taken to be 0.55 of the font
  // size wide. With a MAX_WIDTH of 360, room is 238: ten characters give 238 / 5.5, so 43, six
  // would give 72 and are held at 44, and twenty would give 21 and are raised to 24. The code must
  // not be empty, or the division has no use. The text ignores the system's text scale, which
  // would undo this fit.
  const room = R.Dimens.MAX_WIDTH - 32 - LABEL_WIDTH;
  return Math.max(24, Math.min(44, Math.floor(room / (code.length * 0.55))));
}

/** Shown at the till after the use: the coupon's number, also as a QR code, and for how long it may still be shown. */
export function UsedCodeCard({ info, onClose }: UsedCodeCardProps) {
  // Without a humanCode both code sections are left out, so numberSize and QrCode get a code with
  // at least one character. Screen readers get the spelled form in both places.
  const { mediaURL, title, humanCode } = info.coupon;
  const number = R.I18n.t('coupon_number');
  const dark = { color: R.Colors.dark };
  // On low phones the picture is smaller, so that the whole code is visible.
  const aspectRatio = R.Dimens.isRatioEqualOrSmallerThanNormal ? 6 : 3;
  return (
    <View style={styles.card}>
      <CouponPicture url={mediaURL} iconSize={aspectRatio === 3 ? 64 : 32} style={[styles.picture, { aspectRatio }]} />
      {title ? (
        <Section isMain title={title}>
          <TimeLeft info={info} onClose={onClose} />
          <AppText style={[styles.guide, dark, { fontFamily: R.Fonts.bold }]} text={R.I18n.t('guide_to_redeem')} />
        </Section>
      ) : null}
      {humanCode ? (
        <>
          <Section title={R.I18n.t('value_for_tablet', { value: number })}>
            <View style={styles.row}>
              <AppText numberOfLines={1} style={[styles.label, dark]} text={number} />
              <AppText
                maxFontSizeMultiplier={1}
                style={[styles.code, dark, { fontFamily: R.Fonts.point, fontSize: numberSize(humanCode) }]}
                aria-label={spelled(humanCode)}
                text={humanCode}
              />
            </View>
          </Section>
          <Section title={R.I18n.t('qrcode_for_ticket_scaning')}>
            <AdjustBrightnessView style={styles.qr}>
              <QrCode value={humanCode} size={R.Dimens.isSmallHeight ? 128 : 150} label={spelled(humanCode)} />
            </AdjustBrightnessView>
          </Section>
        </>
      ) : null}
      <CloseDisc testID={R.IDs.closeButton} onPress={onClose} style={styles.close} />
    </View>
  );
}

/**
 * The hidden overflow cuts the picture and the bands to the card's round corners.
 */
const styles = StyleSheet.create({
  card: { backgroundColor: 'white', borderRadius: 8, overflow: 'hidden', width: '100%' },
  picture: { width: '100%' },
  band: { alignItems: 'center', paddingHorizontal: 16, paddingVertical: 6 },
  bandText: { textAlign: 'center' },
  section: { alignItems: 'center', paddingHorizontal: 16, paddingVertical: 4 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, justifyContent: 'center', maxWidth: '100%' },
  label: { fontSize: 12 },
  time: { fontSize: 44, minWidth: 176, textAlign: 'center' },
  guide: { fontSize: 8, marginBottom: 4, textAlign: 'center' },
  code: { flexShrink: 1 },
  qr: { marginVertical: 12 },
  close: { position: 'absolute', right: 16, top: 16 },
});
