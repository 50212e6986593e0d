/*
 * Supplies the gallery with the inbox's parts in several states: two search bars, a message list
 * under section headers, and a store header. The message records are constants, and the list keeps
 * only two strings beside them, which row is open and what was done last. Callbacks from a row set
 * these strings, which come back as the row's `openDeleteMenu` or as the text below the list.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { StoreHeader } from '#/uikit/page/StoreHeader';
import { SearchView } from '#/uikit/search/SearchView';
import { AppText } from '#/uikit/text/AppText';

import { MessageItemView } from './MessageItemView';
import { MessageSectionView } from './MessageSectionView';

/**
 * Seconds, not milliseconds, hence the division by 1000. Months count from 0, so this is 7 May
 * 2024, 9:05 in the device's time zone.
 */
const noon = new Date(2024, 4, 7, 9, 5).getTime() / 1000;

/**
 * The order matters, because `Messages` draws a header above the first two rows only: "today",
 * then "4-2024", which reads as May 2024. The third row shares the second one's section and gets
 * no header. In row b, the searched text starts at position 2 of both the subject and the first
 * line, which are the two 2s in `matchedTextIndexes`.
 */
const messages = [
  {
    keySection: 'today',
    message: {
      id: 'a',
      subject: '雨の日限定クーポンのお知らせ',
      firstLineContent: '本日ご来店のお客様にトッピング一品をサービスいたします。',
      readMarkLocal: false,
      receivedTime: noon,
      matchedTextIndexes: [-1, -1, -1],
    },
    sender: { fromName: '銀座本店', hexColor: '#8A4B08', logoURL: '' },
  },
  {
    keySection: '4-2024',
    searchingText: '限定',
    message: {
      id: 'b',
      subject: '夏季限定の冷やし麺と、あたらしい小皿料理がはじまりましたのでお知らせいたします',
      firstLineContent: '数量限定です。なくなり次第終了いたします。',
      readMarkLocal: true,
      receivedTime: noon,
      matchedTextIndexes: [-1, 2, 2],
    },
    sender: {
      fromName: 'とても長い名前の店舗 東京駅八重洲地下街中央口店',
      hexColor: '#00613F',
      logoURL: 'data:image/png;base64,none',
    },
  },
  {
    keySection: '4-2024',
    message: {
      id: 'c',
      subject: 'Welcome',
      firstLineContent: '',
      readMarkLocal: true,
      receivedTime: noon,
      matchedTextIndexes: [-1, -1, -1],
    },
    sender: null,
  },
];

function Messages() {
  // One id for the whole list, so marking a row as open ends the match for the row before it. This
  // needs `onRowOpen` to pass the id of the message.
  const [open, setOpen] = useState('');
  // A deletion is only reported here. The row stays, since `messages` never changes.
  const [told, setTold] = useState('');
  return (
    <View>
      {messages.map(({ keySection, ...row }, index) => (
        <View key={row.message.id}>
          {index < 2 && (
            <MessageSectionView
              title={keySection}
              titleColor={R.Colors.sectionTitle}
              backgroundColor={R.Colors.sectionBackground}
            />
          )}
          <MessageItemView
            {...row}
            index={index}
            keySection={keySection}
            openDeleteMenu={open === row.message.id}
            onRowOpen={setOpen}
            onPress={(name) => setTold(`opened ${name}`)}
            onDeleteItem={(id) => setTold(`deleted ${id}`)}
            activeTextColor={R.Colors.readMessage}
            unactiveTextColor={R.Colors.unreadMessage}
            deleteButtonBackground={R.Colors.deleteMessageButton}
            firstlineContentTextColor={R.Colors.firstLineMessageText}
            highlightTextColor={R.Colors.highLightTextMessage}
            highlightTextStyle={{ fontFamily: R.Fonts.bold, fontSize: 16, color: R.Colors.senderMessageText }}
          />
        </View>
      ))}
      <AppText testID="told" text={told} />
    </View>
  );
}

function Search({ type }: { type?: string }) {
  // Each `Search` has its own text, so typing in one bar leaves the text under the other alone.
  const [text, setText] = useState('');
  return (
    <>
      <SearchView type={type} inputChanged={setText} />
      <AppText text={text} />
    </>
  );
}

export const inboxSection: GallerySection = {
  name: 'Inbox',
  Section: () => (
    <>
      <State name="search bar" wide>
        <Search />
      </State>
      <State name="search bar, other look" wide>
        <Search type="gorvent" />
      </State>
      <State name="messages" wide>
        <Messages />
      </State>
      <State name="store header" wide>
        <StoreHeader title="とても長い名前の店舗 東京駅八重洲地下街中央口店" logo="" />
      </State>
    </>
  ),
};
