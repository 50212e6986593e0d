/*
 * Draws the message sections as a list whose rows can be opened or deleted. Each row gets its
 * sender from the database and the positions of the searched text, and reports presses through the
 * callbacks of the caller. The list itself remembers just which row has its delete button open.
 */
import { type ReactElement, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Database } from '#/database/Database';
import { R } from '#/resource/registry';
import { type Fetch, FetchedList } from '#/uikit/lists/FetchedList';
import { MessageItemView } from '#/uikit/lists/MessageItemView';
import { MessageSectionView } from '#/uikit/lists/MessageSectionView';

import { type ListedMessage, matchesOf, type MessageSection } from './messageList';

interface InboxListProps {
  sections: MessageSection[];
  /**
   * Empty when there is no search.
   */
  searched: string;
  /** `onOpen` and `onDelete` must be stable: a new function redraws all visible rows. */
  onOpen: (message: ListedMessage, senderName: string) => void;
  onDelete: (id: string) => void;
  /** Fetches new messages. */
  query: Fetch;
  empty?: ReactElement;
}

/**
 * Stands outside the component, so the function stays the same between renders. The key, such as
 * "today" or "1-2024", is passed on as it is.
 */
const renderHeader = ({ key }: MessageSection) => (
  <MessageSectionView title={key} titleColor={R.Colors.sectionTitle} backgroundColor={R.Colors.sectionBackground} />
);

export function InboxList(props: InboxListProps) {
  const { sections, searched, onOpen, onDelete, query, empty } = props;
  /** The message whose delete button is open. */
  const [openId, setOpenId] = useState('');

  // Gets a new identity when the search or the open row changes, because both alter how rows look.
  // As one id is kept for the whole list, opening the delete button of a second row takes
  // `openDeleteMenu` from the first.
  const renderRow = useCallback(
    (message: ListedMessage, index: number) => {
      const sender = Database.getSenderByFromId(message.fromId);
      // The order matters: the matched positions are passed on by index. An unknown sender counts
      // as an empty text so that the others keep their places. A search for "sale" in "Shop", "Big
      // Sale" and an empty line gives -1, 4, -1.
      const texts = [sender?.fromName ?? '', message.subject, message.firstLineContent];
      const { Colors, Fonts } = R;
      return (
        <>
          {index > 0 && <View style={[styles.divider, { backgroundColor: Colors.sectionDivider }]} />}
          <MessageItemView
            message={{ ...message, matchedTextIndexes: matchesOf(texts, searched) }}
            sender={sender}
            index={index}
            keySection={message.section}
            searchingText={searched}
            openDeleteMenu={message.id === openId}
            onRowOpen={setOpenId}
            onPress={(name) => onOpen(message, name)}
            onDeleteItem={onDelete}
            activeTextColor={Colors.readMessage}
            unactiveTextColor={Colors.unreadMessage}
            deleteButtonBackground={Colors.deleteMessageButton}
            firstlineContentTextColor={Colors.firstLineMessageText}
            highlightTextColor={Colors.highLightTextMessage}
            highlightTextStyle={{ color: Colors.senderMessageText, fontFamily: Fonts.bold, fontSize: 16 }}
          />
        </>
      );
    },
    [searched, openId, onOpen, onDelete],
  );

  // While searching, `error` and `isPaused` are overridden in a copy; the other fields of the
  // query reach the list unchanged.
  return (
    <FetchedList
      testID={R.IDs.inboxSectionList}
      // An empty search result is not a failed fetch.
      query={searched ? { ...query, error: null, isPaused: false } : query}
      sections={sections}
      keyOf={({ id }) => id}
      renderHeader={renderHeader}
      renderRow={renderRow}
      empty={empty}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
    />
  );
}

const styles = StyleSheet.create({ divider: { height: StyleSheet.hairlineWidth } });
