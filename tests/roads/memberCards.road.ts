import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';

import type { PlatformData } from '#preview/data';

import type {} from '../navigation';
import { openPhone, PATIENCE, type sizes } from './phone';
import { signIn } from './signIn';

type Size = keyof typeof sizes;

const memberCardTab = [
  { path: 'Enums.TAB_POSITION', value: { MEMBER_CARD: 0, HOME: 1, DEFAULT: 0, DEFAULT_NOT_LOGIN: 0 } },
  { path: 'Enums.TAB_TITLE', value: { MEMBER_CARD: 'tab_member_card', HOME: 'tab_home' } },
  { path: 'Enums.SUBSCRIPTION_TAB_POSITION', value: 0 },
  { path: 'Constants.enableSubscriptionQuantity', value: true },
];
const DRINKS = 'product-pass-drink';
const SALAD = 'product-pass-salad';
const bothSizes: Size[] = ['small', 'usual'];

async function openCards(context: TestContext, size: Size) {
  const expectedErrors = /Failed to load resource/;
  const phone = await openPhone(context, {
    size,
    entry: 'tests/navigation.tsx',
    query: 'gallery=none',
    expectedErrors,
  });
  const { page, control } = phone;
  await control('remote-config', { PELORIN_resources: memberCardTab });
  const { members } = await control<PlatformData>('data');
  const { id: memberId, accounts } = Object.values(members).find(({ email }) => email.startsWith('hanako@'))!;
  const accountId = Object.keys(accounts)[0]!;
  // News that wait until the card has been put away would then lie over the tab.
  await control('data', { members: { [memberId]: { messages: [] } } });
  await phone.reopen();
  return {
    ...phone,
    memberId,
    seen: (id: string) => page.getByTestId(id).filter({ visible: true }).last(),
    button: (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true }).last(),
    reads: (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor(),
    member: async () => (await control<PlatformData>('data')).members[memberId]!,
    contracts: async () => (await control<PlatformData>('data')).members[memberId]!.accounts[accountId]!.contracts,
    changeContracts: (contracts: object) =>
      control('data', { members: { [memberId]: { accounts: { [accountId]: { contracts } } } } }),
  };
}

for (const size of bothSizes) {
  test(`a card is bought once, though the payment never told of it, and gets a face (${size})`, async (context) => {
    const phone = await openCards(context, size);
    const { page, control, seen, button, reads, contracts, memberId } = phone;
    await control('data', { members: { [memberId]: { avatarMediaId: '' } } });
    await signIn(page);
    await button(/ドリンクパス/).click();
    await button(/毎日一杯パス/).click();
    await button('購入する').click();
    await seen('agree_button').waitFor();
    await seen('agree_button').click();
    const frame = page.frameLocator('iframe').last();
    const pay = frame.getByRole('button', { name: '支払う' });
    await pay.waitFor();

    // Paid, and the answer was lost on its way.
    await control('next', { path: '/customer/views/shopping/payment', method: 'POST', drop: true });
    await pay.click();
    const bought = async () => Object.values(await contracts()).filter(({ productId }) => productId === DRINKS);
    while (!(await bought()).length) await page.waitForTimeout(100);
    await button('戻る').click();
    await seen('agree_button').click();

    await seen('face_guide').waitFor();
    assert.equal((await bought()).length, 1);
    const chooser = page.waitForEvent('filechooser');
    await seen('btn_open_photo_library').click();
    await (await chooser).setFiles('preview/media/avatar-2.png');
    await seen('face_photo').waitFor();
    const save = button('登録する');
    await control('next', { path: '/api/registration/image/update', body: { status: 1 } });
    await save.click();
    await reads('エラーが発生しました');
    await save.click();
    await seen('face_photo').waitFor({ state: 'detached' });
    await reads('毎日一杯パス');
    assert.match((await phone.member()).avatarMediaId, /upload/);
  });

  test(`a card is used once, though the answer is lost, and counts down through a restart (${size})`, async (context) => {
    const phone = await openCards(context, size);
    const { page, control, seen, button, reads, contracts, changeContracts } = phone;
    await signIn(page);
    await button(/利用する/).click();
    await seen('btn_member_use_subscrible').waitFor();

    await control('next', { path: '/api/transactions/create', drop: true });
    await seen('btn_member_use_subscrible').click();
    const card = page.getByRole('dialog', { name: 'ご利用中の会員カード' });
    await card.getByRole('timer', { name: /^[45]:\d\d$/ }).waitFor();
    const uses = async () => (await contracts())['contract-lunch']!.uses;
    assert.equal((await uses())[SALAD]?.length, 1);

    // A minute before its end, by the platform's clock, the phone starts anew with a clock of its own.
    await changeContracts({ 'contract-lunch': { uses: { [SALAD]: [Date.now() - 240_000] } } });
    await page.addInitScript(() => {
      const { now } = Date;
      Date.now = () => now() - 200_000;
    });
    await phone.reopen();
    await button(/利用中/).click();
    await card.getByRole('timer', { name: /^[01]:\d\d$/ }).waitFor();
    await card.waitFor({ state: 'detached', timeout: 2 * PATIENCE });
    await button(/利用する/).waitFor();
    await reads('19');
    assert.equal((await uses())[SALAD]?.length, 1);
  });

  test(`a renewal ends when the platform says so, or when it has done so unheard (${size})`, async (context) => {
    const { page, control, seen, button, reads, contracts } = await openCards(context, size);
    await signIn(page);
    await reads('ランチ定期券');
    await page.evaluate(() => window.navigationService.navigate('ContractScreen'));
    await reads('自動更新中');
    await button('解約する').click();
    const path = '/api/shopping/account';
    await control('next', { path, method: 'POST', body: { status: 1 } });
    await seen('agree_button').click();
    await reads('エラーが発生しました');
    assert.equal((await contracts())['contract-lunch']?.renews, true);

    // The app itself refuses the same request for some seconds.
    await page.waitForTimeout(4500);
    await control('next', { path, method: 'POST', drop: true });
    await seen('agree_button').click();
    await reads('自動更新停止');
    assert.equal((await contracts())['contract-lunch']?.renews, false);
    assert.equal(await button('解約する').count(), 0);
  });
}

test('a further card is bought by brand, and stands among those that the member holds', async (context) => {
  const { page, reads, button, seen } = await openCards(context, 'small');
  await signIn(page);
  await reads('ランチ定期券');
  await page.evaluate(() => window.navigationService.navigate('SubscriptionFlow'));
  await reads('ご利用いただけるサブスクリプション');
  const buyMore = button(/サブスクリプションを購入/);
  await buyMore.click();
  await button(/定額パス/).click();
  // The member holds it already.
  assert.ok(await seen('member_card_subscription_list_item_0').isDisabled());
  await button('戻る').click();
  await button(/ドリンクパス/).click();
  await button(/毎日一杯パス/).click();
  await button('購入する').click();
  await seen('agree_button').click();
  await page.frameLocator('iframe').last().getByRole('button', { name: '支払う' }).click();
  await buyMore.waitFor();
  await reads('毎日一杯パス');

  // The pages of the purchase have gone: the way back leads out.
  await button('戻る').click();
  await page.getByRole('tab', { name: /MEMBER/ }).waitFor();
  await page.evaluate(() => window.navigationService.navigate('RaroziRavaSettingScreen'));
  await reads('下記の店舗で保管しています');
  await reads('HANAKO');
});
