/*
 * Puts a question over the page and offers two buttons, one to stay and one to go on. It keeps no
 * state: a press only calls the handler of that choice, so the caller must set `visible` to false
 * in both handlers or the card stays open.
 */
import { StyleSheet, View } from 'react-native';

import { repeatsLabel } from '#/platform/dialog';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { Layer } from '#/uikit/popups/Layer';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

interface Choice {
  title: string;
  onPress: () => void;
}

interface QuestionCardProps {
  visible: boolean;
  message: string;
  icon: string;
  /** Changes nothing. The phone's back button does the same. */
  stay: Choice;
  /**
   * Goes through with the change. The shop, for example, closes the card here, returns to the
   * first page of the stack and reports the agreed change of address.
   */
  go: Choice;
}

/** Asks before the member loses something that they have entered. */
export function QuestionCard({ visible, message, icon, stay, go }: QuestionCardProps) {
  const { primary, white } = R.Colors;
  // Shared by both buttons. The fill and title colours are swapped between them, so staying is the
  // filled button. The same border on both keeps them equal in size.
  const button = { boldStyle: { fontFamily: R.Fonts.bold }, style: [styles.button, { borderColor: primary }] };
  return (
    <Layer visible={visible} label={message} onRequestClose={stay.onPress}>
      <View style={styles.ground}>
        <View style={styles.card}>
          <Icon name={icon} size={64} color={primary} />
          <AppText {...repeatsLabel} style={styles.message} text={message} />
          <View style={styles.buttons}>
            <ColoredButton
              {...button}
              title={stay.title}
              backgroundColor={primary}
              titleColor={white}
              onClicked={stay.onPress}
            />
            <ColoredButton
              {...button}
              isFinal
              title={go.title}
              backgroundColor={white}
              titleColor={primary}
              onClicked={go.onPress}
            />
          </View>
        </View>
      </View>
    </Layer>
  );
}

/**
 * The card fills the width up to 400. On a screen 360 wide, the ground's padding leaves 312, the
 * card's own padding 264, and each button gets (264 - 16) / 2 = 124.
 */
const styles = StyleSheet.create({
  ground: { alignItems: 'center', backgroundColor: '#00000080', flex: 1, justifyContent: 'center', padding: 24 },
  card: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: 16,
    gap: 24,
    maxWidth: 400,
    padding: 24,
    width: '100%',
  },
  message: { color: '#1A1A1A', fontSize: 16, lineHeight: 24, textAlign: 'center' },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: 16 },
  button: { borderWidth: 1, flex: 1 },
});
