import { useIsFocused } from '@react-navigation/native';
import { useMemo, useState, useSyncExternalStore } from 'react';

import { Database } from '#/database/Database';

import { type MessageSection, sectionsOf } from './messageList';

const nothing = () => () => undefined;

/** The messages that hold the searched text, or all, as the database has them. A list out of sight stays as it is. */
export function useMessages(searched: string): MessageSection[] {
  const messages = useMemo(() => (searched ? Database.searchMessage(searched) : Database.getMessages()), [searched]);
  const rows = useSyncExternalStore(useIsFocused() ? messages.subscribe : nothing, messages.read);
  const today = new Date().toDateString();
  // eslint-disable-next-line react-hooks/exhaustive-deps -- the next day has other sections
  return useMemo(() => sectionsOf(rows), [rows, today]);
}

const WAIT = 500;

/** The text of the search field once the member pauses: half a word, still to be converted, is found nowhere. */
export function useSearch(): [searched: string, search: (text: string) => void] {
  const [searched, setSearched] = useState('');
  const [search] = useState(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    return (text: string) => {
      clearTimeout(timer);
      timer = setTimeout(() => setSearched(text), WAIT);
    };
  });
  return [searched, search];
}
