/*
 * Draws a layer over the page with two white panels: one to save or share, one to cancel. Whether
 * it is visible is up to the parent, which has to react to `onClose`. The actions come from the
 * parent too, so nothing is saved or shared here.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Layer } from '#/uikit/popups/Layer';
import { AppText } from '#/uikit/text/AppText';

/**
 * Serves as the button's text and as its React key, so the titles within a panel must differ.
 */
export const SAVE = 'Download Image';
export const SHARE = 'Share Image';

interface PhotoMenuProps {
  visible: boolean;
  /**
   * Runs on Cancel, when the layer asks to close, and before either action.
   */
  onClose: () => void;
  onSave: () => void;
  onShare: () => void;
}

/** Save or share the photo that the member has pressed for long. */
export function PhotoMenu({ visible, onClose, onSave, onShare }: PhotoMenuProps) {
  const panel = [styles.panel, { width: R.Dimens.MAX_WIDTH - 32 }];
  // Closes first, so the menu is already on its way out when the action shows something of its
  // own.
  const choose = (action: () => void) => () => {
    onClose();
    action();
  };
  // The outer list holds the panels, the inner ones their buttons. A line is drawn above each
  // button but the first of its panel: one between save and share, none around Cancel.
  const choices: [string, () => void][][] = [
    [
      [SAVE, choose(onSave)],
      [SHARE, choose(onShare)],
    ],
    [['Cancel', onClose]],
  ];
  return (
    <Layer visible={visible} label={R.I18n.t('photo_gallery_nav_title')} onRequestClose={onClose}>
      <View style={styles.ground}>
        {choices.map((buttons, index) => (
          <View key={index} style={panel}>
            {buttons.map(([title, onPress], place) => (
              <Fragment key={title}>
                {place > 0 && <View style={[styles.line, { backgroundColor: R.Colors.grey30 }]} />}
                <PressArea hitSlop={8} onPress={onPress} style={styles.button}>
                  <AppText style={[styles.title, { fontFamily: R.Fonts.bold }]} text={title} />
                </PressArea>
              </Fragment>
            ))}
          </View>
        ))}
      </View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  ground: { alignItems: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)', flex: 1, gap: 8, justifyContent: 'center' },
  panel: { backgroundColor: 'white', borderRadius: 12, gap: 16, padding: 16 },
  line: { height: 1 },
  button: { height: 28, justifyContent: 'center' },
  title: { color: 'dodgerblue', fontSize: 16, textAlign: 'center' },
});
