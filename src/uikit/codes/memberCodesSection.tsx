/*
 * Gallery samples of the PIN card in its stages, of the whole-screen cards, and of QR codes and
 * barcodes with varied contents. `pinWith` turns seconds left into a PIN; `Card` passes one
 * straight to the card, while `Opened` puts one into a small store, because its views read the
 * state. The PINs run against the real clock, so a sample shows its named stage only for a while
 * after it is mounted.
 */
import { useState } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import { Barcode, QrCode } from '#/platform/codes';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { GenerateBarCodeView } from './GenerateBarCodeView';
import { GeneratePinView } from './GeneratePinView';
import { PinCard } from './PinCard';

/**
 * In seconds. The colour changes at 45 and at 22.5 seconds left, so the samples with 40 and 15
 * start in the second and third colours.
 */
const LIFE = 90;
const cardNumber = '2900123456789';

/** A PIN that expires in so many seconds. */
const pinWith = (left: number, currentPIN?: string) => {
  // The creation time is counted back from the end: with 40 seconds left, the PIN was made 50
  // seconds ago. With -1 the end is already past.
  const expiredTime = Date.now() + left * 1000;
  return { currentPIN, maxLifeCycle: LIFE, expiredTime, createdTime: expiredTime - LIFE * 1000, isChecked: false };
};

function Card(props: { left: number; currentPIN?: string; cardNumber?: string; failure?: string }) {
  // Built once per mount. A PIN made in each render would end later each time, and the countdown
  // would start over.
  const [pin] = useState(() => pinWith(props.left, props.currentPIN));
  return <PinCard pin={pin} cardNumber={props.cardNumber} failure={props.failure} seen />;
}

/** The cards over the whole screen, for a registered member with a fresh PIN. */
function Opened() {
  // The reducer ignores the action and builds a new state each time. Redux sends a first action on
  // creation, so the 90 seconds start when the section mounts, not when a card is opened.
  const [store] = useState(() =>
    legacy_createStore(() => ({
      pin: pinWith(LIFE, '4711'),
      user: { isLoggedIn: true, isDataRegistered: true, accounts: [{ customer: { logicalIdStr: cardNumber } }] },
    })),
  );
  // One name for all three views, so no two are open together; undefined closes them.
  const [open, setOpen] = useState<'pin' | 'fading pin' | 'barcode'>();
  const close = () => setOpen(undefined);
  return (
    <Provider store={store}>
      {(['pin', 'fading pin', 'barcode'] as const).map((name) => (
        <PressArea key={name} hitSlop={4} style={{ height: 36 }} onPress={() => setOpen(name)}>
          <AppText text={`open ${name}`} />
        </PressArea>
      ))}
      <GeneratePinView visible={open === 'pin'} onClosePress={close} />
      <GenerateBarCodeView visible={open === 'barcode'} onClosePress={close} />
      <GeneratePinView animated visible={open === 'fading pin'} onClosePress={close} />
    </Provider>
  );
}

/**
 * Digits alone, a long text and characters outside ASCII. The token repeats 28 characters 14 times
 * after its prefix, 409 characters in all.
 */
const qrTexts = {
  'member number': cardNumber,
  'long token': `pelorin://member/${'0123456789abcdefGHIJKLMNOP_-'.repeat(14)}`,
  Japanese: '会員番号 2900123456789',
};

export const memberCodesSection: GallerySection = {
  name: 'MemberCodes',
  // The sample 'no PIN' has digits but shows the button, because its time is over; 'live without a
  // number' is the reverse, a countdown without digits.
  Section: () => (
    <>
      <State name="fresh PIN">
        <Card left={LIFE} currentPIN="0042" />
      </State>
      <State name="less than half left">
        <Card left={40} currentPIN="118235" />
      </State>
      <State name="last quarter, with barcode">
        <Card left={15} currentPIN="7310" cardNumber={cardNumber} />
      </State>
      <State name="live without a number">
        <Card left={LIFE} />
      </State>
      <State name="no PIN">
        <Card left={-1} currentPIN="7310" />
      </State>
      <State name="the request has failed">
        <Card left={-1} failure={R.I18n.t('error_no_internet_connection')} />
      </State>
      <State name="over the screen">
        <Opened />
      </State>
      {Object.entries(qrTexts).map(([name, value]) => (
        <State key={name} name={`QR code, ${name}`}>
          <QrCode value={value} size={220} label={value} />
        </State>
      ))}
      {[cardNumber, 'AB-1234/xyz', '98765432109876543210'].map((value) => (
        <State key={value} name={`barcode ${value}`}>
          <Barcode value={value} width={280} height={64} label={value} />
        </State>
      ))}
    </>
  ),
};
