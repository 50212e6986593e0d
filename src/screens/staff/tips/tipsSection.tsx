/*
 * Shows the portrait and the amount input of the tip pages in the gallery, one State for each
 * situation. Fixed sample data replaces server and session, and a tiny redux store serves the
 * components that read from one.
 */
import { useState } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import type { FoundAccount } from '#/core/api/types/account';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { LargeText } from '#/uikit/gallery/LargeText';
import { State } from '#/uikit/gallery/State';

import { InputPoint } from './InputPoint';
import { TipStaffAvatarView } from './TipStaffAvatarView';

/**
 * A long name with a long reading shows how the portrait copes with wrapping.
 */
const staff: FoundAccount = {
  id: 'staff',
  customer: {
    name: 'ジャン＝バティスト・アレクサンドル',
    integrationFields: [
      { integrationKey: 'STAFF_AVATAR', value: '/_media/avatar-1.png' },
      { integrationKey: 'STAFF_FURIGANA', value: 'ジャン バティスト アレクサンドル' },
    ],
  },
};
/**
 * Under `tipRange`, 1280 points give a maximum of 1000, while 5 points fall below the minimum of
 * 10 and count as too few. The fixed 250 lies within the limits and is a multiple of 10.
 */
const validation = { minimumPerTime: 10, maximumPerTime: 1000, unit: 10 };
const points = (redeemableBalance: number) => ({ redeemableBalance, unit: 'P' });
const ignore = () => undefined;

function Section() {
  // The initializer keeps one store across renders. It holds a single slice, so a component added
  // here that selects another one finds undefined and needs it added to this state.
  const [store] = useState(() => legacy_createStore(() => ({ photoGallery: { staffThumbnail: {} } })));
  return (
    <Provider store={store}>
      <State name="staff member" wide>
        <TipStaffAvatarView staffInfo={staff} storeName="焼肉 ペロリン 東京駅八重洲地下街中央口店" width={260} />
      </State>
      <State name="nobody known, large" wide>
        <LargeText>
          <TipStaffAvatarView staffInfo={{ id: '' }} width={260} />
        </LargeText>
      </State>
      <State name="amount" wide>
        <InputPoint redeem={points(1280)} validation={validation} onConfirm={ignore} />
      </State>
      <State name="an earlier gift without an answer" wide>
        <InputPoint redeem={points(1280)} validation={validation} fixedAmount={250} onConfirm={ignore} />
      </State>
      <State name="too few points" wide>
        <InputPoint redeem={points(5)} validation={validation} onConfirm={ignore} />
      </State>
      <State name="no rule" wide>
        <InputPoint redeem={points(1280)} validation={undefined} onConfirm={ignore} />
      </State>
      <State name="on its way" wide>
        <InputPoint loading redeem={points(1280)} validation={validation} onConfirm={ignore} />
      </State>
    </Provider>
  );
}

export const tipsSection: GallerySection = { name: 'Tips', Section };
