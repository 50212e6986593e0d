/*
 * Mounts a page with 2,000 made-up coupons, which the bench can show in LongList or in a plain
 * FlatList. It switches between them through window.showList, which sets the state of Lists and
 * resolves with the time until rows are there. Both lists get the same data, keys and row
 * renderer, so a difference in time comes from the list itself.
 */
import { useCallback, useState } from 'react';
import { FlatList, View } from 'react-native';

import { mountRoot } from '#/platform/root';
import { R } from '#/resource/registry';
import type { ListedCoupon } from '#/screens/coupon/coupons';
import { CouponItemView } from '#/screens/coupon/list/CouponItemView';
import { LongList } from '#/uikit/lists/LongList';
import { edition } from '#edition';

import { painted } from './painted';

R.load(edition.resources);

type Kind = 'ours' | 'plain' | 'none';

declare global {
  interface Window {
    /** Milliseconds until the list is visible. */
    showList(kind: Kind): Promise<number>;
  }
}

const titles = ['和牛カルビ1皿プレゼント', '生ビール 半額', 'お会計から500円引き', 'ドリンク1杯サービス'];
/**
 * The remainders mix the kinds of rows: coupon 0 has a code, PAYMENT and LOTTERY, while coupon 1
 * has no code, SHOW and STANDARD.
 */
const coupons = Array.from({ length: 2000 }, (_, index) => ({
  accountId: 'account',
  couponId: `coupon-${index}`,
  claimId: `claim-${index}`,
  redeemRequirementsSatisfied: true,
  redeemsLeft: 3,
  timeStrings: '2027年01月01日〜2027年01月31日',
  retailerName: '焼肉 ペロリン',
  coupon: {
    id: `coupon-${index}`,
    title: `${titles[index % 4]} ${index}`,
    subtitle: 'ご入会特典',
    humanCode: index % 3 ? '' : '4901234500016',
    displayUsage: index % 2 ? 'SHOW' : 'PAYMENT',
    redeemStrategy: index % 10 ? 'STANDARD' : 'LOTTERY',
    redeemSettings: { allowMultipleUsagesAtOnce: index % 4 === 3 },
    storeInfos: [],
    mediaURL: '',
  },
})) as unknown as ListedCoupon[];

const keyOf = ({ claimId }: ListedCoupon) => claimId;
const nothing = () => undefined;

function Lists() {
  const [kind, setKind] = useState<Kind>('none');
  window.showList = async (next) => {
    const start = performance.now();
    setKind(next);
    const isThere = () => document.querySelector('[data-testid^="coupon_list_item"]') !== null;
    // For none, this waits until no row is left, otherwise until one exists. Rows of the previous
    // list would also satisfy it, so show none between two lists.
    await painted(() => isThere() === (next !== 'none'));
    return performance.now() - start;
  };
  const renderRow = useCallback(
    (data: ListedCoupon, index: number) => <CouponItemView data={data} index={index} mode={0} onPress={nothing} />,
    [],
  );
  return (
    <View testID="ready" style={{ flex: 1 }}>
      {kind === 'ours' && <LongList rows={coupons} keyOf={keyOf} renderRow={renderRow} testID="list" />}
      {kind === 'plain' && (
        <FlatList
          data={coupons}
          keyExtractor={keyOf}
          renderItem={({ item, index }) => renderRow(item, index)}
          testID="list"
        />
      )}
    </View>
  );
}

mountRoot('Bench', Lists);
