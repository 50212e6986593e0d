/** Opens every page of the app on one phone. Usage: `tour.ts <folder of the bundles> <android or ios>` */
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

import { startPreview } from '#preview/server';

import type { Platform } from './declared';
import { describe } from './engine';
import { faultsOfLooks } from './looks';
import { type Memory, openPhone, type Phone } from './phone';
import { faultsForReaders } from './readers';
import { textOf, within } from './views';

const [bundles, platform] = process.argv.slice(2) as [string, Platform];

/** How long an opened page gets to settle, on the phone's own clock. */
const MOMENT = 2000;

let place = 'start';
/** Each fault with the place where it first occurred. */
const faults = new Map<string, string>();
const report = (fault: string) => void (faults.has(fault) || faults.set(fault, place));

async function signIn({ find, press, type }: Phone): Promise<void> {
  await press(await find('btn_require_login'));
  await press(await find('btn_start_with_email'));
  await press(await find('btn_already_have_an_account'));
  type(await find('email_text_input'), 'hanako@pelorin.example');
  type(await find('password_text_input'), 'pelorin1');
  await press(await find('btn_email_sign_in'));
  await find('山田 花子');
}

const look = (phone: Phone) => [...faultsOfLooks(phone), ...faultsForReaders(phone)].forEach(report);

/** Opens the popup of a button. Screen readers must begin at its name, and return to the button when it closes. */
async function openPopup(phone: Phone, name: string, opener: string, closer: string): Promise<void> {
  place = opener;
  const { find, press, pass, inFocus, inSight } = phone;
  const button = await find(opener);
  await press(button);
  await find(closer);
  await pass(MOMENT);
  look(phone);
  const { accessible, accessibilityLabel } = inFocus()?.props ?? {};
  if (!accessible || accessibilityLabel !== name) report(`Screen readers begin at "${accessibilityLabel}"`);
  const said = inSight().filter((view) => view.props.accessibilityLabel === name || textOf(view) === name);
  if (said.length > 1) report(`Screen readers say "${name}" ${said.length} times`);
  await press(await find(closer));
  await pass(MOMENT);
  const back = inFocus();
  if (!back || !within(back).some(({ tag }) => tag === button.tag))
    report('Screen readers do not return to the button');
}

/** Touches the button of a coupon twice. The button that uses it comes up there, and must wait for the next press. */
async function spendCoupon({ find, press, pass }: Phone): Promise<void> {
  place = 'use of a coupon';
  const opener = await find('coupon_item_button_3');
  await press(opener);
  await press(await find('coupon_redeem_button_'), opener);
  await pass(MOMENT);
  await press(await find('使用済みにする'));
  await find('ご利用日');
}

/** Opens everything that the navigators offer, from the outermost navigator to those inside the pages. */
async function openEveryPage(phone: Phone): Promise<void> {
  const { tour, pass } = phone;
  const known = new Set<string>();

  async function openPagesOf(depth: number, within: string, isInTab = false): Promise<void> {
    const navigator = tour.navigators()[depth];
    const names = navigator?.routeNames ?? [];
    // Many pages stand both in a tab and above the tabs, where they reach the phone's lower edge.
    const pages = `${isInTab} ${names.join()}`;
    if (known.has(pages)) return;
    known.add(pages);
    for (const name of names) {
      const before = tour.navigators();
      const inFront = before[depth]?.routes[before[depth].index];
      place = `${within}/${name}`;
      if (inFront?.name !== name) tour.open(name, navigator!.key);
      await pass(MOMENT);
      look(phone);
      if (tour.navigators().length === 0) throw new Error('The page has ended the app');
      await openPagesOf(depth + 1, place, isInTab || navigator!.type === 'tab');
      tour.restore(before[0]!);
      await pass(MOMENT);
    }
  }
  await openPagesOf(0, '');
}

/** Where the menu button and a toast stand: they keep clear of the phone's bars. */
async function heightsAtStart(phone: Phone): Promise<string> {
  await phone.find('山田 花子');
  phone.tour.tell('保存しました');
  const views = [await phone.find('btn_top_left'), await phone.find('保存しました')];
  return views.map((view) => phone.frameOf(view).pageY).join(' and ');
}

/** Replaces line numbers with module names, because the lines only exist in the bundle. */
function withModules(text: string, bundle: string): string {
  return text.replace(/bundle:(\d+):\d+/g, (_place, line: string) => {
    const rest = bundle.split('\n', Number(line) + 20_000).slice(Number(line));
    return /^},\d+,\[.*\],"(.*)"/m.exec(rest.join('\n'))?.[1] ?? line;
  });
}

async function main(): Promise<void> {
  const preview = await startPreview({ port: 0, app: async (_request, response) => void response.end() });
  const folder = path.join(bundles, '_expo', 'static', 'js', platform);
  const bundle = readFileSync(path.join(folder, readdirSync(folder)[0]!), 'utf8');
  const memory: Memory = { databases: new Map(), secrets: new Map() };
  const origin = `http://localhost:${preview.port}`;
  // Then its ticket has the button that uses it where the list has the one that opens it.
  const coupons = { 'coupon-pair': { redeemSettings: { allowMultipleUsagesAtOnce: false } } };
  await fetch(`${origin}/_control/data`, { method: 'POST', body: JSON.stringify({ coupons }) });
  const start = (isWokenByPush = false) => openPhone({ platform, bundle, memory, report, origin, isWokenByPush });
  process.on('unhandledRejection', (error) => report(describe(error)));
  try {
    const phone = await start();
    await signIn(phone);
    await openPopup(phone, 'この番号を店舗スタッフにお伝えください', 'btn_pin', 'btn_close');
    await phone.press(await phone.find('tabbaritem-COUPON'));
    await openPopup(phone, '和牛カルビ1皿プレゼント', 'coupon_item_button_0', 'coupon_redeem_close_button_');
    await spendCoupon(phone);
    const { tour } = phone;
    const before = tour.navigators();
    tour.open('Register', before.find(({ routeNames }) => routeNames.includes('Register'))!.key);
    await openPopup(phone, '生年月日', 'field_text_input_DATE_FULL_placeholder', 'btn_cancel');
    tour.restore(before[0]!);
    await openEveryPage(phone);
    place = 'restart';
    const heights = await heightsAtStart(await start());
    place = 'after a push';
    const now = await heightsAtStart(await start(true));
    if (now !== heights) report(`The menu button and a toast stand at ${now}, not at ${heights}`);
  } catch (error) {
    report(describe(error));
  }
  for (const [fault, at] of faults) console.log(`${platform}, ${at}: ${withModules(fault, bundle)}`);
  process.exit(faults.size > 0 ? 1 : 0);
}
void main();
