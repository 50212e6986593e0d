/*
 * Collects a description and attachments and sends them as a problem report. `useAttachments`
 * holds the picked items and asks for the photo permission before it opens the library. While
 * `send` runs, `isSending` covers the screen and blocks leaving it. Success ends in a popup whose
 * button goes back; a failure is logged and shown, and the input stays for another try.
 */
import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import { Keyboard, Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { reasonOf } from '#/core/failure';
import { Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { AppLogger } from '#/core/log/AppLogger';
import { Permission } from '#/core/permission';
import { photoLibrary } from '#/platform/photoLibrary';
import type { PickedPhoto } from '#/platform/photoLibrary.types';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppInput } from '#/uikit/fields/AppInput';
import { Page } from '#/uikit/page/Page';
import { BusyCover } from '#/uikit/progress/BusyCover';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { AttachmentCard } from './AttachmentCard';
import { sendReport } from './report';

/**
 * The callback for a blocked attempt to leave. The attempt is dropped without a message.
 */
const stay = () => undefined;

function useAttachments() {
  const [attachments, setAttachments] = useState<PickedPhoto[]>([]);
  // Runs with the outcome of the permission check. Any `problem` is shown and ends the attempt
  // before the library opens.
  const choose = async (problem?: unknown) => {
    if (problem !== undefined) return Toast.show({ message: problem });
    try {
      const picked = await photoLibrary.pick({ multiple: true, videos: true });
      // Adds to the list as it is when the picker returns, so earlier picks stay. The same photo
      // can be in the list twice.
      setAttachments((present) => [...present, ...picked]);
    } catch {
      // If picking throws, the list stays as it was and the permission setting for photos comes
      // up.
      Permission.turnOnPermissionSetting('PickPhoto');
    }
  };
  return {
    attachments,
    pick: () =>
      void Permission.checkPermission(Permission.PermissionType.SAVE_PHOTO, (problem) => void choose(problem)),
    // Goes by position, because two entries can have the same `uri`. Removing index 1 from A, B, A
    // leaves A, A.
    remove: (index: number) => setAttachments((present) => present.filter((_each, place) => place !== index)),
  };
}

/** Sends a problem report to the team, with the logs of this phone. */
export function ReportScreen() {
  const navigation = useNavigation();
  const [description, setDescription] = useState('');
  const { attachments, pick, remove } = useAttachments();
  const [isSending, setSending] = useState(false);
  // Holds back navigation only during the sending. It must be off again before the popup's button
  // can go back.
  usePreventRemove(isSending, stay);

  const send = async () => {
    Keyboard.dismiss();
    setSending(true);
    try {
      await sendReport({ description, attachments });
      // Not awaited, so the `finally` block ends the sending state without waiting for the member
      // to close the popup.
      void Popup.showPopup({
        title: 'Thank You',
        message: 'Your feedback be sent, we will check it soon. Thanks for your reporting.',
        options: [{ text: R.I18n.t('btn_close'), onPress: navigation.goBack }],
      });
    } catch (error) {
      AppLogger.error('Sent bug report error', reasonOf(error));
      Toast.show({ message: error });
    } finally {
      // Runs after success and failure alike. Without it, a failed report would leave the screen
      // covered and locked.
      setSending(false);
    }
  };

  const { primary, black } = R.Colors;
  const buttons = (
    <View style={styles.buttons}>
      <PressArea label="Photo library" onPress={pick} style={styles.library}>
        <Icon name="ic_library" size={32} color={primary} />
      </PressArea>
      <ColoredButton
        icon="ic_email"
        iconSize={20}
        title="SENT REPORT"
        titleColor="white"
        backgroundColor={primary}
        onClicked={() => void send()}
        style={styles.send}
      />
    </View>
  );
  // The cover comes after the page as its sibling, so it also lies over the footer with the send
  // button and keeps a second press away.
  return (
    <View style={styles.screen}>
      <Page footer={buttons}>
        <Pressable accessible={false} role="none" focusable={false} onPress={Keyboard.dismiss} style={styles.page}>
          <AppText style={[styles.guide, { color: black }]} text="Please describe the issue at below" />
          <AppInput
            multiline
            value={description}
            onChangeText={setDescription}
            placeholder="what steps we can take to reproduce?"
            style={[styles.box, { borderColor: R.Colors.dark_grey }]}
            textStyle={[styles.input, { color: black }]}
          />
          <View style={styles.space} />
          {attachments.length > 0 && (
            <ScrollView horizontal keyboardShouldPersistTaps="handled" style={styles.strip}>
              {attachments.map(({ uri, fileName }, index) => (
                <AttachmentCard key={`${uri} ${index}`} uri={uri} fileName={fileName} onRemove={() => remove(index)} />
              ))}
            </ScrollView>
          )}
        </Pressable>
      </Page>
      {isSending && <BusyCover color={primary} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { flex: 1, padding: 16 },
  guide: { fontSize: 16, marginBottom: 8 },
  box: { borderRadius: 4, height: 160 },
  input: { height: '100%', paddingVertical: 8, textAlignVertical: 'top' },
  space: { flex: 1 },
  strip: { flexGrow: 0 },
  buttons: { flexDirection: 'row', gap: 12, padding: 16 },
  library: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  send: { flex: 1 },
});
