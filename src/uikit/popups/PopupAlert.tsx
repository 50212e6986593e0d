/*
 * Draws the alert form of a popup: texts that scroll, and below them the options, in a row or in a
 * column. It keeps no state of its own. `loading` comes from the controller through `Popup`, and a
 * press goes back through `onOption`, where it is decided whether the popup closes. While
 * `loading` is set, the options are disabled, so a second press cannot start the work again.
 */
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';

import type { AlertPopup, PopupOption } from '#/core/handles/popup';
import { repeatsLabel } from '#/platform/dialog';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText, useTextScale } from '#/uikit/text/AppText';

/** Longer labels do not fit beside each other. Counted in letters of the usual size. */
const LONGEST_LABEL_IN_ROW = 9;

interface PopupAlertProps {
  config: AlertPopup;
  loading: boolean;
  /**
   * Gets the whole option, because the receiver needs both its `showloading` and its `onPress`.
   */
  onOption: (option: PopupOption) => void;
}

export function PopupAlert({ config, loading, onOption }: PopupAlertProps) {
  // The dialog's label is the title, or the message if there is no title. `repeatsLabel` below
  // goes to the same text, so both places must follow the same choice.
  const { title, message, options = [] } = config;
  const textScale = useTextScale();
  // One long label is enough to stack them all. At scale 1, a label of 11 letters gives 11 > 9 and
  // makes a column. Four letters still fit in a row at scale 2 (8), but not at 2.5 (10).
  const isStacked = options.some(({ text }) => text.length * textScale > LONGEST_LABEL_IN_ROW);
  return (
    <View style={[styles.box, { width: R.Dimens.MARGIN_POPUP, backgroundColor: R.Colors.upgradeBackground }]}>
      <ScrollView style={styles.texts} contentContainerStyle={styles.textsContent} alwaysBounceVertical={false}>
        {title ? (
          <AppText
            {...repeatsLabel}
            role="heading"
            aria-level={1}
            style={[styles.title, { fontFamily: R.Fonts.bold, color: R.Colors.upgradeTitle }]}
            text={title}
          />
        ) : null}
        {message ? (
          <AppText
            {...(!title && repeatsLabel)}
            style={[styles.message, { color: R.Colors.upgradeContent }]}
            text={message}
          />
        ) : null}
      </ScrollView>
      <View style={isStacked ? styles.column : styles.row}>
        {options.map((option, index) => {
          const color = option.style === 'cancel' ? R.Colors.popupButtonCancel : R.Colors.upgradeButtonUpdate;
          // The popup has one loading flag for all its options. `showloading` picks the ones that
          // turn into a spinner, and the others keep their text while disabled.
          const isBusy = loading && option.showloading === true;
          return (
            <PressArea
              key={index}
              // Also if it only closes the popup, whose text cannot be read afterwards.
              isFinal
              disabled={loading}
              label={option.text}
              aria-busy={isBusy}
              testID={option.testID}
              onPress={() => onOption(option)}
              style={[styles.option, !isStacked && styles.sharing]}
            >
              {isBusy ? (
                <ActivityIndicator aria-hidden color={color} />
              ) : (
                <AppText style={[styles.label, { fontFamily: R.Fonts.bold, color }]} text={option.text} />
              )}
            </PressArea>
          );
        })}
      </View>
    </View>
  );
}

/**
 * Only the texts shrink when the box reaches its greatest height. They scroll then, and the
 * options below them stay visible.
 */
const styles = StyleSheet.create({
  box: { borderRadius: 16, maxHeight: '100%', overflow: 'hidden' },
  texts: { flexGrow: 0, flexShrink: 1 },
  textsContent: { gap: 8, paddingHorizontal: 16, paddingTop: 16, paddingBottom: 12 },
  title: { fontSize: 16, textAlign: 'center' },
  message: { fontSize: 12, lineHeight: 18, textAlign: 'center' },
  row: { flexDirection: 'row' },
  column: {},
  option: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 8,
    paddingVertical: 4,
  },
  // The options do not have the same width, because a long label needs more room than a short one.
  sharing: { flexGrow: 1, flexShrink: 1 },
  label: { fontSize: 16, textAlign: 'center' },
});
