/*
 * Gallery section that shows coupon tickets, the ticket at the till and the card with the code
 * after the use, each in named states with fixed sample data. `item` lays the differences of a
 * state over a shared base, and `Section` renders the results through the app's own components
 * with empty callbacks.
 */
import type { ReactNode } from 'react';

import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';

import { type ListedCoupon, SegmentMode } from '../coupons';
import { RedeemTicket } from '../redeem/RedeemTicket';
import { UsedCodeCard } from '../redeem/UsedCodeCard';
import { CouponItemView } from './CouponItemView';

/**
 * Fields of the list item itself. `expired` is absent here, and an item without it is shown as one
 * of the current coupons.
 */
const base = {
  couponId: 'coupon',
  claimId: 'claim',
  redeemsLeft: 3,
  timeStrings: '2027年01月01日〜2027年01月31日',
  retailerName: '焼肉 ペロリン',
};
const coupon = {
  id: 'coupon',
  title: '【会員様限定】お誕生月にご利用いただける季節のデザートとドリンクのセット無料',
  subtitle: '平日17時〜19時限定',
  description: 'ご自宅へお届けします。',
  policy: '毎月29日は肉の日',
  humanCode: '4901234500016',
  displayUsage: 'SHOW',
  mediaURL: '',
  redeemStrategy: 'STANDARD',
  redeemSettings: {},
  storeInfos: [],
  redeemLimitPerAccount: 0,
};
/**
 * Both merges are shallow, so a `redeemSettings` passed in replaces the base's object as a whole.
 * The cast switches off the type check: if `ListedCoupon` gains a required field, the compiler
 * will not ask for it here.
 */
const item = (given: object, ofCoupon: object = {}) =>
  ({ ...base, ...given, coupon: { ...coupon, ...ofCoupon } }) as unknown as ListedCoupon;

const usable = { redeemRequirementsSatisfied: true };
/**
 * The keys become the captions. `others` also picks `lottery` and `used` by key, so renaming one
 * of these leaves its views without an item.
 */
const items: { [state: string]: ListedCoupon } = {
  'coupon to use': item(usable),
  'to use several times at once': item(usable, { redeemSettings: { allowMultipleUsagesAtOnce: true } }),
  'conditions not met': item({ redeemRequirementsSatisfied: false }, { displayUsage: 'PAYMENT', humanCode: '' }),
  'order of goods': item(usable, { redeemStrategy: 'FREE_SHOPPING_ORDER' }),
  lottery: item(usable, { redeemStrategy: 'LOTTERY' }),
  used: item({ expired: false, timeStrings: '2027年01月01日 10:20' }),
  expired: item({ expired: true, timeStrings: '2027年01月01日' }),
};
const nothing = () => undefined;

const others: { [state: string]: ReactNode } = {
  'at the till': (
    <RedeemTicket item={items.lottery!} typeOfRedeem="REDEEM" redeeming={false} onRedeem={nothing} onClose={nothing} />
  ),
  'at the till, busy': (
    <RedeemTicket item={items.lottery!} typeOfRedeem="REDEEM" redeeming onRedeem={nothing} onClose={nothing} />
  ),
  'at the till, for points': (
    <RedeemTicket
      item={items.lottery!}
      typeOfRedeem="POINT_EXCHANGE"
      redeeming={false}
      onRedeem={nothing}
      onClose={nothing}
    />
  ),
  'code after the use': <UsedCodeCard info={items.used!} onClose={nothing} />,
};

export const couponTicketsSection: GallerySection = {
  name: 'CouponTickets',
  // `expired` is compared with undefined instead of being tested for truth: the used coupon has
  // `false` and still belongs to the history mode.
  Section: () => (
    <>
      {Object.entries(items).map(([name, data], index) => (
        <State key={name} name={name} wide>
          <CouponItemView
            data={data}
            index={index}
            mode={data.expired === undefined ? SegmentMode.ALL : SegmentMode.HISTORY}
            onPress={nothing}
          />
        </State>
      ))}
      {Object.entries(others).map(([name, view]) => (
        <State key={name} name={name} wide>
          {view}
        </State>
      ))}
    </>
  ),
};
