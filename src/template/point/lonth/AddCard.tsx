/*
 * Draws a card with a picture and a text that together form one button. Pressing it opens the
 * AddRetailerView page through the navigation found in the shared Values. Texts, colours and the
 * margin come from R at each draw.
 */
import { StyleSheet, View } from 'react-native';

import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { AppText } from '#/uikit/text/AppText';

import { Values } from '../material';

/** Leads to the retailers that the member has not joined yet. */
export function AddCard() {
  const { Colors, Dimens, Fonts, I18n, Images } = R;
  // The navigation is looked up at the press and not while drawing, so the card can be drawn
  // before it is needed. The page gets its title from the registration text, not from the label of
  // this button.
  const add = () =>
    Values.props.navigation.navigate('AddRetailerView', {
      title: I18n.t('btn_register'),
      showTopbar: false,
    });
  return (
    <View style={[styles.card, { margin: Dimens.isSmallWidth ? 8 : 16 }]}>
      <PressArea label={I18n.t('point_add_button')} onPress={add} style={styles.button}>
        {/* Otherwise a mouse would drag the picture and not the card. */}
        <View style={styles.untouchable}>
          <Picture source={Images.bg_point_add} resizeMode="contain" style={styles.picture} />
        </View>
        <AppText
          style={[styles.text, { color: Colors.pointAddButton, fontFamily: Fonts.bold }]}
          text={I18n.t('point_add_button')}
        />
      </PressArea>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  button: { alignItems: 'center', gap: 32 },
  untouchable: { pointerEvents: 'none' },
  picture: { height: 128, width: 128 },
  text: { fontSize: 20, textAlign: 'center' },
});
