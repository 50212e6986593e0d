/*
 * Puts 5,000 made-up messages into the local database and shows them either in the app's inbox or
 * in a plain `FlatList`, so that a measurement can time both. `Lists` hands `window.showMessages`
 * to the page: a call sets the state, waits in `painted` for the expected first row and returns
 * the time that has passed. Show 'none' between two showings of the same text, because rows that
 * are still there would meet the condition at once.
 */
import { useCallback, useMemo, useState } from 'react';
import { FlatList, View } from 'react-native';
import { Provider } from 'react-redux';

import { Database } from '#/database/Database';
import { LocalDatabase } from '#/database/LocalDatabase';
import type { MessageRow } from '#/database/records/inbox';
import { mountRoot } from '#/platform/root';
import { R } from '#/resource/registry';
import { InboxList } from '#/screens/activity/inbox/InboxList';
import { useSections } from '#/screens/activity/inbox/useMessages';
import { persistor, store } from '#/store/store';
import { fetched } from '#/uikit/lists/FetchedList';
import { MessageItemView } from '#/uikit/lists/MessageItemView';
import { edition } from '#edition';

import { painted } from './painted';

R.load(edition.resources);

type Kind = 'ours' | 'plain' | 'none';

declare global {
  interface Window {
    /** Milliseconds until the messages that contain the text are visible. */
    showMessages(kind: Kind, searched?: string): Promise<number>;
  }
}

const COUNT = 5000;
const subjects = [
  'ポイント2倍デーのお知らせ',
  'お誕生日おめでとうございます',
  '新メニュー「柚子冷麺」',
  '営業時間の変更',
];
const now = Math.floor(Date.now() / 1000);
/**
 * Newest first, two hours apart: message 12 is a day older than message 0. Message 123 gets the
 * subject at 123 % 4 = 3 with "#123" behind it. Only messages 0 to 10 have a false
 * `readMarkLocal`.
 */
const messages = Array.from({ length: COUNT }, (_, index) => ({
  id: `message-${index}`,
  fromId: 'pelorin',
  fromName: 'Pelorin',
  subject: `${subjects[index % 4]} #${index}`,
  firstLineContent: subjects[(index + 1) % 4]!,
  searchContent: subjects.join('。').repeat(6),
  mailContent: '<p></p>',
  receivedTime: now - index * 7200,
  readMarkLocal: index > 10,
}));
const nothing = () => undefined;

/**
 * Filters the array in memory and never reads the database. Without a search text it keeps all
 * rows, as every string includes the empty one.
 */
function PlainList({ searched }: { searched: string }) {
  const found = useMemo(() => {
    const wanted = searched.toLowerCase();
    const fields = ['subject', 'searchContent', 'firstLineContent', 'fromName'] as const;
    return messages.filter((message) => fields.some((field) => message[field].toLowerCase().includes(wanted)));
  }, [searched]);
  const renderItem = useCallback(
    ({ item, index }: { item: Partial<MessageRow> & (typeof messages)[number]; index: number }) => (
      <MessageItemView message={{ ...item, matchedTextIndexes: [-1, -1, -1] }} index={index} keySection="today" />
    ),
    [],
  );
  return <FlatList testID="list" data={found} keyExtractor={({ id }) => id} renderItem={renderItem} />;
}

function Inbox({ searched }: { searched: string }) {
  const rows = useMemo(() => (searched ? Database.searchMessage(searched) : Database.getMessages()).read(), [searched]);
  const sections = useSections(rows);
  return <InboxList sections={sections} searched={searched} query={fetched} onOpen={nothing} onDelete={nothing} />;
}

function Lists() {
  const [{ kind, searched }, show] = useState({ kind: 'none' as Kind, searched: '' });
  window.showMessages = async (next, text = '') => {
    const start = performance.now();
    show({ kind: next, searched: text });
    const first = () => document.querySelector('[data-testid="item_message_with_position_0"]')?.textContent ?? '';
    // Message 0 comes first without a search, and its subject is `subjects[0]`. While "#12" is
    // searched after "#1", the old first row ends in "#1" and so does not count yet.
    await painted(() => (next === 'none' ? first() === '' : first().includes(text || subjects[0]!)));
    return performance.now() - start;
  };
  return (
    <View testID="ready" style={{ flex: 1 }}>
      {kind === 'ours' && <Inbox searched={searched} />}
      {kind === 'plain' && <PlainList searched={searched} />}
    </View>
  );
}

// The messages must be saved before the mount, because `Inbox` reads them while it renders and
// keeps the rows until the text changes.
void persistor.ready.then(() => {
  LocalDatabase.write(() => messages.forEach((message) => LocalDatabase.save('Message', message)));
  mountRoot('Bench', () => (
    <Provider store={store}>
      <Lists />
    </Provider>
  ));
});
