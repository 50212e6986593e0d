/*
 * Lets a member type a card's serial and stores it in one of their registration fields. The text
 * is checked on each render, and the outcome drives the hint's colour, the shake, the announcement
 * and whether the button works. A press passes the text to `save`, whose `loading` flag locks the
 * input until the request has ended.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { updateRegistrationFieldsAction } from '#/action/registration';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Toast } from '#/core/handles/toast';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppStore } from '#/core/hooks/useAppStore';
import { validateAlphanumericInput } from '#/core/utils/checks';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { selectedRetailerId } from '#/store/selectors/membership';
import { AppButton } from '#/uikit/buttons/AppButton';
import { AppInput } from '#/uikit/fields/AppInput';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { useAnimatedShake } from './useAnimatedShake';

interface CardSerialInputProps {
  defaultValue?: string;
  /** Height of the whole form. */
  size?: number;
  style?: StyleProp<ViewStyle>;
}

/** Saves the serial among the member's registration data. */
function useSave() {
  const { getState } = useAppStore();
  const checkConnection = useConnectionCheck();
  const dispatch = useAppDispatch();
  const [loading, setLoading] = useState(false);
  const save = async (value: string) => {
    // The state is read at the moment of saving, so a session or retailer that changed since the
    // last render is taken into account.
    const { user, store } = getState();
    const field = user.person?.data?.find(({ integrationKey }) => integrationKey === R.Enums.CARD_INTERGRATION_KEY);
    const retailerId = selectedRetailerId({ store });
    // Nothing is sent if one of these is missing. The connection is checked last, so that check
    // runs only when there is something to send.
    if (!field || !user.sessionId || !retailerId || !checkConnection()) return;
    setLoading(true);
    try {
      // The field is copied with its new value, so its other properties go along unchanged.
      await dispatch(updateRegistrationFieldsAction([{ ...field, value }], user.sessionId, retailerId, ''));
    } catch (error) {
      Toast.tellFailure(error);
    } finally {
      // This runs after a failure too, so the member can edit the text and try again.
      setLoading(false);
    }
  };
  return { loading, save };
}

/** Asks for the number that is printed on the member's card. */
export function CardSerialInput({ defaultValue = '', size, style }: CardSerialInputProps) {
  const [{ text, given }, setText] = useState({ text: defaultValue, given: defaultValue });
  // `given` remembers which default the text came from. If the default changes from '' to 'A12',
  // the text becomes 'A12' before anything is painted. Typing 'A123' then leaves `given` at 'A12',
  // so the typed text is kept.
  if (given !== defaultValue) setText({ text: defaultValue, given: defaultValue });
  const isValid = validateAlphanumericInput(text);
  // An empty text does not count as wrong, so an untouched form shows no red hint.
  const isWrong = text !== '' && !isValid;
  // A ref is enough, as focus changes nothing on the screen. It keeps a faulty default from
  // shaking the hint before the member has touched the input.
  const isEditing = useRef(false);
  const { loading, save } = useSave();
  const { shake, animatedStyle } = useAnimatedShake();
  // Depends on `isWrong` and not on the text, so the hint shakes when the text turns wrong, but
  // not again at each further wrong character.
  useEffect(() => {
    if (isWrong && isEditing.current) shake();
  }, [isWrong, shake]);

  const hint = R.I18n.t('card_serial_input_label_info');
  useAnnouncement(isWrong ? hint : undefined);
  const { Colors } = R;
  const hintColor = isWrong ? Colors.red : Colors.dark;
  const buttonColor = isValid ? Colors.primary : Colors.grey50;
  return (
    <View style={[styles.view, { height: size }, style]}>
      <AppText style={[styles.label, { fontFamily: R.Fonts.bold }]} text={R.I18n.t('card_serial_input_label')} />
      <AppInput
        aria-label={R.I18n.t('card_serial_input_label')}
        autoCapitalize="none"
        autoCorrect={false}
        editable={!loading}
        value={text}
        onChangeText={(next) => setText({ text: next, given })}
        onFocus={() => {
          isEditing.current = true;
        }}
        onBlur={() => {
          isEditing.current = false;
        }}
        style={styles.input}
        textStyle={styles.centred}
      />
      <AppButton
        title={R.I18n.t('card_serial_input_button_label')}
        disabled={!isValid}
        loading={loading}
        fillColor={buttonColor}
        strokeColor={buttonColor}
        textColor={Colors.white}
        textStyle={{ fontFamily: R.Fonts.bold, fontSize: R.Dimens.PointButtonFontSize }}
        onClicked={() => void save(text)}
        style={styles.button}
      />
      <Animated.View style={[styles.hint, animatedStyle]}>
        <Icon name={R.IconName.ic_alert} size={12} color={hintColor} />
        <AppText style={[styles.hintText, { color: hintColor }]} text={hint} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { alignItems: 'center', backgroundColor: 'white', gap: 8, justifyContent: 'center' },
  label: { fontSize: 16, textAlign: 'center' },
  input: { alignSelf: 'stretch', marginHorizontal: 32 },
  centred: { textAlign: 'center' },
  button: { height: 36, width: 164 },
  hint: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  hintText: { fontSize: 12, textAlign: 'center' },
});
