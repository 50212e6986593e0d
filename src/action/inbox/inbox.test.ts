/*
 * Checks the inbox at two levels. Written-out mails go straight through `parseMessageBody`; the
 * actions run through the store and the database against a test platform. The inbox tests start
 * from freshly fetched headers, then compare the database rows, the unread count or the requests
 * that reached the platform.
 */
import { Database } from '#/database/Database';
import { ActionOnMessageAction, FetchMessagesAction } from '#/store/actionTypes';
import { store } from '#/store/store';
import { freshPlatform, holdAnswer, moments, signIn } from '#tests/unit/platform';

import { signOutAction } from '../signIn/signOut';
import { fetchMessageHeaders, getMessageById, markAllReadEmail, updateStatusMessages } from './inboxActions';
import { parseMessageBody } from './messageBody';

const mail = (...lines: string[]) => lines.join('\r\n');
/**
 * `body` begins with any further headers, then an empty string: that is the blank line which ends
 * the headers.
 */
const part = (boundary: string, type: string, encoding: string, ...body: string[]) =>
  mail(`--${boundary}`, `Content-Type: ${type}`, `Content-Transfer-Encoding: ${encoding}`, ...body);
const base64 = (text: string) => Buffer.from(text).toString('base64');
const related = (...parts: string[]) => mail('Content-Type: multipart/related; boundary="r"', '', ...parts, '--r--');

// In the first case the inner boundary `r-a` begins with the outer one, `r`, so boundaries must be
// compared as whole lines. In the second, the bytes of の (E3 81 AE) are split by a soft line
// break, which has to go before the bytes are decoded together. The last text has no header, so it
// is all body and `=20` stays.
test.each([
  [
    'the HTML beside a plain form, with a picture whose tag has more to say',
    related(
      '--r',
      'Content-Type: multipart/alternative;',
      '  boundary=r-a',
      '',
      part('r-a', 'text/plain', '7bit', '', 'plain'),
      part('r-a', 'text/html; charset=utf-8', 'BASE64', '', base64('<p>肉の日<img src="cid:b@1" width="320"></p>')),
      '--r-a--',
      part('r', 'image/png; name="a.png"', 'base64', 'Content-ID: <b@1>', '', 'iVBO', 'Rw0K'),
    ),
    '<p>肉の日<img src="data:image/png;base64,iVBORw0K" width="320"></p>',
  ],
  [
    'quoted-printable with broken lines; an unknown picture stays as it is',
    related(
      part('r', 'text/html', 'quoted-printable', '', '<p class=3D"a">=E8=82=89=E3=81=', '=AE</p><img src="cid:x">'),
    ),
    '<p class="a">肉の</p><img src="cid:x">',
  ],
  [
    'a message of one part',
    mail('Subject: x', 'Content-Type: text/html', '', '<b>a</b>', '<i>b</i>'),
    '<b>a</b>\n<i>b</i>',
  ],
  ['no mail at all', '<img width=20>', '<img width=20>'],
])('a message is shown from its mail: %s', (_case, text, expected) => {
  // The simple pattern is enough to work out the search text, as no tag in these samples has a `>`
  // inside an attribute.
  expect(parseMessageBody(text)).toEqual({
    mailContent: expected,
    searchContent: expected.replace(/<.*?>/g, ''),
  });
});

describe('the inbox', () => {
  const platform = freshPlatform('hanako');
  const id = (position: number) => `message-person-hanako-${position}`;
  const row = (position: number) => Database.getMessageById(id(position));
  const unread = () => store.getState().inbox.numOfUnreadMessages;

  // The promise is returned, so each test waits until the headers are stored.
  beforeEach(() => store.dispatch(fetchMessageHeaders('me', 'me')));

  test('a body fetched for later leaves the message unread; an opened one is read here and on the server', async () => {
    const before = unread();
    // With `false` the body goes directly into the database and no action is dispatched.
    await store.dispatch(getMessageById('me', 'me', id(1), false));
    expect(row(1)).toMatchObject({ readMark: false, searchContent: expect.stringContaining('肉の日') });
    expect(await Database.getMessageBody(id(1))).toMatch(/src="data:image\/jpeg;base64,[\w+/=]+" width="320"/);
    expect(unread()).toBe(before);

    // The message is marked on the phone first and then opened with `true`. The count must fall by
    // one for both together, not by two.
    store.dispatch(ActionOnMessageAction.of({ id: id(1), perform: 'READ' }));
    await store.dispatch(getMessageById('me', 'me', id(1), true));
    expect(row(1)?.readMark).toBe(true);
    expect(unread()).toBe(before - 1);
    // Null means that nothing was left to send: the opening has already set `readMark`.
    expect(await store.dispatch(updateStatusMessages())).toBeNull();
  });

  test('marks made on the phone reach the server, one change a message at a time', async () => {
    store.dispatch(ActionOnMessageAction.of({ id: id(1), perform: 'READ' }));
    store.dispatch(ActionOnMessageAction.of({ id: id(1), perform: 'DELETE' }));
    store.dispatch(ActionOnMessageAction.of({ id: id(3), perform: 'DELETE' }));
    await store.dispatch(updateStatusMessages());
    moments();
    await store.dispatch(updateStatusMessages());
    // Message 1 has two local marks, but a call sends one change per message, and READ goes first.
    // Its deletion follows in the second call, once `readMark` is set. Message 3 was confirmed by
    // the first call and is not sent again.
    expect((await platform.requests('/updateStatusMessages')).map(({ body }) => body)).toEqual([
      [
        { id: id(1), value: 'READ' },
        { id: id(3), value: 'DELETED' },
      ],
      [{ id: id(1), value: 'DELETED' }],
    ]);
    expect(row(1)).toMatchObject({ readMark: true, deleted: true });
    await store.dispatch(markAllReadEmail());
    expect(unread()).toBe(0);
  });

  test('read and deleted messages stay so after the next sign-in', async () => {
    store.dispatch(ActionOnMessageAction.of({ id: id(1), perform: 'READ' }));
    store.dispatch(ActionOnMessageAction.of({ id: id(1), perform: 'DELETE' }));
    await store.dispatch(signOutAction('me'));
    moments();
    await signIn('hanako');
    await store.dispatch(fetchMessageHeaders('me', 'me'));
    expect(row(1)).toMatchObject({ readMarkLocal: true, deletedLocal: true });
  });

  test('a body stays when its header comes again, unless the header has changed', async () => {
    await store.dispatch(getMessageById('me', 'me', id(1), false));
    await store.dispatch(markAllReadEmail());
    await store.dispatch(fetchMessageHeaders('me', 'me'));
    // `updatedTime` is taken out because the new version must be dated after it, here by one
    // minute.
    const { updatedTime, ...message } = row(1)!;
    expect(message).toMatchObject({ readMark: true, searchContent: expect.stringContaining('肉の日') });
    const rewritten = { subject: '日程の変更', changedAt: updatedTime + 60_000 };
    await platform.control('data', { members: { 'person-hanako': { messages: { [id(1)]: rewritten } } } });
    await store.dispatch(fetchMessageHeaders('me', 'me'));
    expect(row(1)).toMatchObject({ subject: '日程の変更', searchContent: '' });
    // The changed header drops the stored body as well as the search text, so the old text cannot
    // appear under the new subject.
    expect([Database.hasMessageBody(id(1)), await Database.getMessageBody(id(1))]).toEqual([false, undefined]);
  });

  test('a message dated ahead does not hold back the ones after it, nor does a time that was stored ahead', async () => {
    const day = 24 * 3600_000;
    const change = async (position: number, subject: string, changedAt: number) => {
      await platform.control('data', {
        members: { 'person-hanako': { messages: { [id(position)]: { subject, changedAt } } } },
      });
      await store.dispatch(fetchMessageHeaders('me', 'me'));
      // This is the real check: the new subject arrives only if the fetch asked from a time before
      // the change.
      expect(row(position)?.subject).toBe(subject);
    };
    // Message 1 is dated a day ahead. If the next fetch started from that date, it would miss
    // message 2, which is dated now.
    await change(1, '明日のお知らせ', Date.now() + day);
    await change(2, '本日のお知らせ', Date.now());

    moments(day);
    const [header] = Database.getMessages().read();
    // Here the stored fetch time itself lies a day ahead. The message is only an existing id to
    // fill the action.
    store.dispatch(FetchMessagesAction.of({ messages: [{ id: header!.id }], lastFetchInboxTime: Date.now() }));
    moments(-day);
    await change(3, '追加のお知らせ', Date.now());
  });

  test('an unreadable mail is stored as a blank, and one that arrives after the sign-out is not stored', async () => {
    // `***` is not base64, so decoding throws and `readBody` stores a single space instead of an
    // empty body.
    await platform.control('next', {
      path: `/server/api/inboxes/me/getMessageById/${id(2)}`,
      body: { status: 0, id: id(2), mailContent: 'Content-Transfer-Encoding: base64\n\n***' },
    });
    await store.dispatch(getMessageById('me', 'me', id(2), false));
    expect(await Database.getMessageBody(id(2))).toBe(' ');

    const answer = holdAnswer('/getMessageById/');
    // The rejection is caught at once, since the outcome of the late call does not matter, only
    // what it stores.
    const late = store.dispatch(getMessageById('me', 'me', id(2), false)).catch(() => undefined);
    // Waiting here puts the sign-out between the request and its result, after the action has
    // noted the member.
    await answer.isThere;
    await store.dispatch(signOutAction('me'));
    answer.letGo();
    await late;
    expect([Database.getMessages().length, await Database.getMessageBody(id(2))]).toEqual([0, undefined]);
  });
});
