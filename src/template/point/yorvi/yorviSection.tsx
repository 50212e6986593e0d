/*
 * Shows the views of this folder in the gallery with fixed sample data, each in a named state. The
 * states come in pairs where a view has two cases: with and without a code, and a card number with
 * and without a hyphen. All of them share one store with an empty state.
 */
import { useState } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppText } from '#/uikit/text/AppText';

import { CardSerialInput } from './CardSerialInput';
import { PointInfoView } from './PointInfoView';
import { QRPointView } from './QRPointView';

/**
 * The views take functions that render, not elements, hence the function within a function.
 */
const text = (words: string) => () => <AppText text={words} />;

function Section() {
  // The initializer function runs on the first render only, so later renders keep the same store.
  const [store] = useState(() => legacy_createStore(() => ({})));
  return (
    <Provider store={store}>
      <State name="code for the till">
        <QRPointView size={200} optionQR={{ defaultValue: '2900123456789', renderContentQR: text('あと29秒') }} />
      </State>
      <State name="no code yet">
        <QRPointView size={200} />
      </State>
      <State name="number of the card" wide>
        <CardSerialInput defaultValue="AB1234" size={200} />
      </State>
      <State name="a number that no card has" wide>
        <CardSerialInput defaultValue="AB-1234" size={200} />
      </State>
      <State name="points in short" wide>
        <PointInfoView
          renderTxtVisited={text('来店回数 7回')}
          renderTxtRedeemableBalance={text('1,280 P')}
          validDate="有効期限 2027年3月31日"
          tierName="シルバー"
          progressValue={70}
          renderTxtFullRank={text('あと3回のご来店でゴールド')}
        />
      </State>
    </Provider>
  );
}

export const yorviSection: GallerySection = { name: 'Yorvi', Section };
