/*
 * Draws one inbox message: the sender's logo or initial, the name, date, subject and first line,
 * with a delete button behind that a swipe uncovers. Sender and date are fixed when the row is
 * first rendered, while the message's texts and read mark follow the props. Presses, openings and
 * deletions only go out through callbacks, so the parent has to remove the message itself. The
 * parent can also close the row again through `openDeleteMenu`.
 */
import { useEffect, useRef, useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { Analytics } from '#/core/analytics/Analytics';
import type { MessageRow, SenderRow } from '#/database/records/inbox';
import { Picture } from '#/platform/picture';
import { usePictureAddress } from '#/platform/pictureAddress';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { SwipeRow, type SwipeRowHandle } from './SwipeRow';

type ShownMessage = Pick<MessageRow, 'id' | 'subject' | 'firstLineContent' | 'readMarkLocal' | 'receivedTime'> & {
  /** Positions of the searched text in the sender's name, the subject and the first line. -1 if it does not occur. */
  matchedTextIndexes?: readonly number[];
};

interface MessageItemViewProps {
  message: ShownMessage;
  sender?: Pick<SenderRow, 'fromName' | 'hexColor' | 'logoURL'> | null;
  /** Position in the list. */
  index: number;
  /** Key of the section that holds the message. */
  keySection: string;
  /**
   * Only its length is used here, so it must be the same text for which `matchedTextIndexes` was
   * computed. Otherwise the coloured part has the wrong length.
   */
  searchingText?: string;
  /** Whether the delete button may stay open. */
  openDeleteMenu?: boolean;
  /**
   * Receives the name as shown, which is 'Unknown' if there is no sender.
   */
  onPress?: (fromName: string) => void;
  onDeleteItem?: (id: string) => void;
  onRowOpen?: (id: string) => void;
  /** Colour of the date of a read message. */
  activeTextColor?: ColorValue;
  /** Colour of the date and the mark of an unread message. */
  unactiveTextColor?: ColorValue;
  deleteButtonBackground?: ColorValue;
  firstlineContentTextColor?: ColorValue;
  highlightTextColor?: ColorValue;
  /** Style of the sender's name. */
  highlightTextStyle?: StyleProp<TextStyle>;
}

/**
 * Used both for how far the row slides and for the button's width, so an open row uncovers exactly
 * the button.
 */
const OPEN_WIDTH = 75;

const twoDigits = (value: number) => String(value).padStart(2, '0');

/**
 * Takes seconds, while `Date` wants milliseconds, and answers in the device's time zone. For 5
 * March, 9:05, the key 'today' gives "09:05"; any other key gives the text 'month_day' with month
 * "03" and day "05", without a year. `getMonth` counts from 0, hence the added 1.
 */
function receivedAt(seconds: number, keySection: string): string {
  const date = new Date(seconds * 1000);
  if (keySection === 'today') return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
  return R.I18n.t('month_day', { month: twoDigits(date.getMonth() + 1), day: twoDigits(date.getDate()) });
}

interface MatchedTextProps {
  text: string;
  position: number | undefined;
  length: number;
  color: ColorValue;
  style: StyleProp<TextStyle>;
}

/** One line with the searched part in another colour. Empty until the search has found the positions. */
function MatchedText({ text, position, length, color, style }: MatchedTextProps) {
  // This is also the case if the message has no `matchedTextIndexes` at all. A list without a
  // search must therefore pass -1 for each field to show its texts.
  if (position === undefined) return null;
  // Must come before the slicing: `slice(0, -1)` would not be empty but the whole text without its
  // last character.
  if (position < 0) return <AppText numberOfLines={1} style={style} text={text} />;
  // With "abcdefg", position 3 and length 2, the end is 5, which gives "abc", the coloured "de"
  // and "fg".
  const end = position + length;
  return (
    <AppText numberOfLines={1} style={style}>
      {text.slice(0, position)}
      <AppText style={[style, { color }]} text={text.slice(position, end)} />
      {text.slice(end)}
    </AppText>
  );
}

/** A message of the inbox. It slides to the left and shows a delete button. */
export function MessageItemView(props: MessageItemViewProps) {
  const { message, sender, index, keySection, searchingText = '', openDeleteMenu = false } = props;
  const { onPress, onDeleteItem, onRowOpen, highlightTextColor = '#FF9A00' } = props;
  // Lets the effect and `remove` close the row, which otherwise keeps its open state to itself.
  const row = useRef<SwipeRowHandle>(null);
  // Computed only once, so that rows do not jump if the sender changes while the member reads the list.
  const [{ fromName, hexColor, logoUrl, dateTime }] = useState(() => ({
    fromName: sender?.fromName || 'Unknown',
    hexColor: sender?.hexColor || '#aaaaaa',
    logoUrl: sender?.logoURL ?? '',
    dateTime: receivedAt(message.receivedTime, keySection),
  }));
  // Without a usable address, `logo` is falsy and the coloured circle with the initial is drawn
  // instead. Errors while loading the picture are reported back through `onLogoError`.
  const [logo, onLogoError] = usePictureAddress(logoUrl);

  // Runs on mounting and when the prop changes, not at each render. A row the member has swiped
  // open is thus closed only by a change from true to false, so the parent should set the prop to
  // true once `onRowOpen` has named this row.
  useEffect(() => {
    if (!openDeleteMenu) row.current?.close();
  }, [openDeleteMenu]);

  // Serves both the button behind the row and the row's own 'delete' action, so both ways report
  // and log the same. The row closes even if the parent keeps the message.
  const remove = () => {
    onDeleteItem?.(message.id);
    row.current?.close();
    Analytics.logEvent('delete_message', { messageId: message.id });
  };

  const dateColor = message.readMarkLocal ? props.activeTextColor : props.unactiveTextColor;
  // Colours the subject too, not just the first line.
  const contentStyle = [styles.text, { color: props.firstlineContentTextColor }];
  // The field is the index into `matchedTextIndexes`: 0 for the name, 1 for the subject, 2 for the
  // first line. Reordering the search result would highlight the wrong places.
  const matched = (field: number) => ({
    position: message.matchedTextIndexes?.[field],
    length: searchingText.length,
    color: highlightTextColor,
  });
  // The initial is taken with a spread, which splits by code points, so a name that begins with an
  // emoji does not yield half a character. `fromName` is never empty here because of its fallback.
  return (
    <SwipeRow
      ref={row}
      openWidth={OPEN_WIDTH}
      onOpen={() => onRowOpen?.(message.id)}
      onPress={() => onPress?.(fromName)}
      actions={[{ name: 'delete', label: R.I18n.t('agree_unfavorite') }]}
      onAction={remove}
      pressedColor="#f3f3f3"
      testID={R.getString(R.IDs.itemMessageWithPosition, index)}
      behind={
        <View style={[styles.behind, { backgroundColor: props.deleteButtonBackground }]}>
          <PressArea isFinal label={R.I18n.t('agree_unfavorite')} onPress={remove} style={styles.delete}>
            <Icon name={R.IconName.ic_trash} size={20} color="white" />
          </PressArea>
        </View>
      }
    >
      <View style={styles.front}>
        {logo ? (
          <Picture source={logo} onError={onLogoError} style={styles.logo} />
        ) : (
          <View style={[styles.logo, { backgroundColor: hexColor }]}>
            <AppText aria-hidden maxFontSizeMultiplier={1} style={styles.initial} text={[...fromName][0]} />
          </View>
        )}
        <View style={styles.lines}>
          <View style={styles.heading}>
            <View style={styles.name}>
              <MatchedText {...matched(0)} text={fromName} style={[styles.text, props.highlightTextStyle]} />
            </View>
            {/* A larger date would cut off the sender's name. */}
            <AppText maxFontSizeMultiplier={1.2} style={[styles.text, { color: dateColor }]} text={dateTime} />
            {!message.readMarkLocal && (
              <View
                role="img"
                aria-label={R.I18n.t('unread_message')}
                style={[styles.mark, { backgroundColor: props.unactiveTextColor }]}
              />
            )}
          </View>
          <MatchedText {...matched(1)} text={message.subject} style={contentStyle} />
          <MatchedText {...matched(2)} text={message.firstLineContent} style={contentStyle} />
        </View>
      </View>
    </SwipeRow>
  );
}

/**
 * `front` has a minimum height rather than a fixed one, so larger system text can stretch the row.
 * In `delete`, the 20 point icon and the padding of 26 leave 29 of the 75 points free on the left.
 */
const styles = StyleSheet.create({
  behind: { flex: 1, alignItems: 'flex-end' },
  delete: { flex: 1, width: OPEN_WIDTH, paddingRight: 26, alignItems: 'flex-end', justifyContent: 'center' },
  front: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 88 + StyleSheet.hairlineWidth,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  logo: { alignItems: 'center', justifyContent: 'center', width: 44, height: 44, borderRadius: 22 },
  initial: { color: 'white', fontSize: 20 },
  lines: { flex: 1 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  text: { fontSize: 14 },
  mark: { width: 8, height: 8, borderRadius: 4 },
});
