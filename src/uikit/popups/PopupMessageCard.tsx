/*
 * Shows an inbox message as a card with an HTML body and a button that closes it. The web view is
 * rendered first, unseen, and its first size report sets `isMeasured`. That reveals the card and
 * adds the header above the body in the same render. Closing is left to `onClose`, so the card
 * does not know the controller.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { Communication } from '#/core/communication';
import type { MessagePopup } from '#/core/handles/popup';
import { formatDateVSCurrentTime } from '#/core/utils/dates';
import { Database } from '#/database/Database';
import { repeatsLabel } from '#/platform/dialog';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { WebViewAutosize } from '#/uikit/layout/WebViewAutosize';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface PopupMessageCardProps {
  config: MessagePopup;
  onClose: () => void;
}

/**
 * A message from the inbox. It is invisible until its body has been measured. It waits in its final place, because
 * browsers do not lay out frames that are outside the screen.
 */
export function PopupMessageCard({ config, onClose }: PopupMessageCardProps) {
  // `otherWebProps` is spread after the card's own web view props, so its values win where both
  // set the same one.
  const { message, otherWebProps } = config;
  // Nothing sets this back to false, so one instance can serve only one message. `Popup` gives the
  // card the popup's id as its key, and each new popup thus starts with a fresh, unseen card.
  const [isMeasured, setIsMeasured] = useState(false);
  return (
    <View style={[styles.card, { backgroundColor: R.Colors.white }, !isMeasured && styles.unseen]}>
      <ScrollView style={styles.scroll} alwaysBounceVertical={false}>
        {isMeasured && <Header message={message} />}
        <WebViewAutosize
          htmlString={message.mailContent}
          defaultHeight={16}
          textColor={R.Colors.dark}
          backgroundColor={R.Colors.white}
          webStyle="margin:0;"
          scrollEnabled={false}
          animated={false}
          onSizeChanged={() => setIsMeasured(true)}
          onLink={Communication.followLink}
          style={styles.body}
          {...otherWebProps}
        />
      </ScrollView>
      <PressArea
        label={R.I18n.t('btn_close')}
        testID={R.IDs.closeButton}
        hitSlop={6}
        onPress={onClose}
        style={styles.close}
      >
        <Icon name={R.IconName.ic_close_popup} size={32} color="white" />
      </PressArea>
    </View>
  );
}

/**
 * Reads the sender's name from the database while rendering. If no sender is found for the id, the
 * name is undefined and the other two lines still appear.
 */
function Header({ message }: Pick<MessagePopup, 'message'>) {
  const bold = { fontFamily: R.Fonts.bold, color: R.Colors.senderMessageText };
  return (
    <View style={[styles.header, { backgroundColor: R.Colors.detailMessageHeader }]}>
      <AppText style={[styles.sender, bold]} text={Database.getSenderByFromId(message.fromId)?.fromName} />
      <AppText
        {...repeatsLabel}
        role="heading"
        aria-level={1}
        testID={R.IDs.senderMessageDetail}
        style={[styles.subject, bold]}
        text={message.subject}
      />
      <AppText
        testID={R.IDs.detailMessageDateTime}
        style={[styles.time, { color: R.Colors.detailMessageDateTimeText }]}
        text={formatDateVSCurrentTime(message.receivedTime)}
      />
    </View>
  );
}

/**
 * The close button lies over the header's right side and takes 8 + 32 = 40 there, so the header's
 * `paddingRight` of 48 keeps 8 free between text and button. Change these numbers together. With a
 * `hitSlop` of 6 on each side, the button of 32 can be touched on 44. Its radius of 16 is half its
 * side, which makes it a circle.
 */
const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    borderRadius: 8,
    marginHorizontal: 16,
    maxHeight: '100%',
    overflow: 'hidden',
  },
  unseen: { opacity: 0, pointerEvents: 'none' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  header: { gap: 4, marginBottom: 16, padding: 16, paddingRight: 48 },
  sender: { fontSize: 20 },
  subject: { fontSize: 16 },
  time: { fontSize: 14 },
  body: { paddingBottom: 16, paddingHorizontal: 16 },
  close: {
    backgroundColor: '#00000080',
    borderRadius: 16,
    height: 32,
    position: 'absolute',
    right: 8,
    top: 8,
    width: 32,
  },
});
