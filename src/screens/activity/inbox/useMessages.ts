import { useIsFocused } from '@react-navigation/native';
import { useDeferredValue, useMemo, useState, useSyncExternalStore } from 'react';

import { Database } from '#/database/Database';

import { type MessageSection, sectionsOf } from './messageList';

/** More than a screen holds. */
const FIRST = 30;

/** The first screen of thousands stands before the others are sorted in. */
export function useSections(rows: Parameters<typeof sectionsOf>[0]): MessageSection[] {
  const today = new Date().toDateString();
  const isWhole = useDeferredValue(true, false);
  // eslint-disable-next-line react-hooks/exhaustive-deps -- the next day has other sections
  return useMemo(() => sectionsOf(rows, { most: isWhole ? Infinity : FIRST }), [rows, today, isWhole]);
}

const nothing = () => () => undefined;

/** The messages that hold the searched text, or all, as the database has them. A list out of sight stays as it is. */
export function useMessages(searched: string): MessageSection[] {
  const messages = useMemo(() => (searched ? Database.searchMessage(searched) : Database.getMessages()), [searched]);
  return useSections(useSyncExternalStore(useIsFocused() ? messages.subscribe : nothing, messages.read));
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
