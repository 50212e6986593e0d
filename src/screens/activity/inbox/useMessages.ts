import { useIsFocused } from '@react-navigation/native';
import { useDeferredValue, useMemo, useState, useSyncExternalStore } from 'react';

import { Database } from '#/database/Database';

import { type MessageSection, sectionsOf } from './messageList';

/** More rows than fit on a screen. */
const FIRST = 30;

/** Shows the first rows at once. Thousands of messages take a moment to sort, so the rest follows. */
export function useSections(rows: Parameters<typeof sectionsOf>[0]): MessageSection[] {
  const today = new Date().toDateString();
  const isWhole = useDeferredValue(true, false);
  // eslint-disable-next-line react-hooks/exhaustive-deps -- the sections change with the day
  return useMemo(() => sectionsOf(rows, { most: isWhole ? Infinity : FIRST }), [rows, today, isWhole]);
}

const nothing = () => () => undefined;

/** The messages that contain the searched text, or all. They follow the database while the page is in front. */
export function useMessages(searched: string): MessageSection[] {
  const messages = useMemo(() => (searched ? Database.searchMessage(searched) : Database.getMessages()), [searched]);
  return useSections(useSyncExternalStore(useIsFocused() ? messages.subscribe : nothing, messages.read));
}

const WAIT = 500;

/** The searched text, updated when the member stops typing: a word that is not converted to kanji yet finds nothing. */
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
