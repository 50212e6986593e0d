/*
 * Draws a bordered panel with the name and card number on the left and the photo on the right, all
 * taken from the store. Callers supply only the look and the press handler, and that handler
 * reaches `Avatar` together with a flag that decides whether the photo reacts at all.
 */
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { cardNumberOf } from '#/store/selectors/cardNumber';
import { BorderPanel } from '#/uikit/layout/BorderPanel';
import { AppText } from '#/uikit/text/AppText';

import { Avatar } from './Avatar';

export interface AvatarViewProps {
  height?: number;
  width?: number;
  /** Without it the photo cannot be pressed. */
  avatarOnPress?: () => void;
  style?: StyleProp<ViewStyle>;
  borderColor?: ColorValue;
  borderStyle?: typeof R.Constants.avatarBorderStyle;
}

/** The header of the member-card screens: name, number and photo of the card's owner. */
export function AvatarView(props: AvatarViewProps) {
  // These defaults depend on `R`, so they are worked out at each render rather than once when the
  // module loads.
  const { height = 120, width = R.Dimens.MAX_WIDTH - 64, avatarOnPress, style } = props;
  const { borderColor = R.Colors.avatarBorder, borderStyle = R.Constants.avatarBorderStyle } = props;
  // Takes the first entry whose `displayStyle` is 'NAME'. While the person or such an entry is
  // missing the result is undefined, and the suffix after the name is left out too.
  const name = useAppSelector(
    ({ user }) => user.person?.data?.find(({ displayStyle }) => displayStyle === 'NAME')?.value,
  );
  const id = useAppSelector(({ user }) => cardNumberOf(user));
  // Selects a boolean instead of the address, so replacing one photo by another does not by itself
  // render the panel again; `Avatar` reads the address on its own.
  const hasPhoto = useAppSelector(({ user }) => Boolean(user.avatarURI));
  // Members cannot change an existing photo, unless the edition allows it.
  const isInert = !avatarOnPress || (hasPhoto && !R.Constants.allowReuploadAvatar);

  const { Colors, Fonts, Dimens } = R;
  // Shared by the name and its suffix, which differ only in font size.
  const title = { color: Colors.customerNameTitleText, fontFamily: Fonts.customerNameTitle };
  // The photo is a square that leaves 16 free above and below: a height of 120 gives 88.
  const size = height - 32;
  return (
    <BorderPanel
      width={width}
      height={height}
      borderColor={borderColor}
      borderStyle={borderStyle}
      style={[{ backgroundColor: Colors.memberCardActiveBg }, style]}
    >
      <View testID="viewCustomer" style={[styles.row, { height }]}>
        <View style={styles.texts}>
          <View style={[styles.name, os.branch === 'ios' ? styles.onBaseline : styles.onBottom]}>
            <AppText
              numberOfLines={2}
              style={[styles.shrinking, title, { fontSize: Dimens.customerNameTitleFontSize }]}
              text={name}
            />
            {name ? (
              <AppText
                numberOfLines={1}
                style={[styles.whole, title, { fontSize: Dimens.customerSuffixSize }]}
                text={R.I18n.t('customer_name_suffix')}
              />
            ) : null}
          </View>
          <AppText
            adjustsFontSizeToFit
            numberOfLines={1}
            style={{
              color: Colors.customerIDAvatarViewTitleText ?? Colors.customerIDTitleText,
              fontFamily: Fonts.customerIDTitle,
              fontSize: Dimens.customerIDTitleFontSize,
              marginTop: R.Constants.avatarContentVerticalMargin,
            }}
            text={R.I18n.t('customer_name_id', { id })}
          />
        </View>
        <Avatar disabled={isInert} onPress={avatarOnPress} width={size} height={size} />
      </View>
    </BorderPanel>
  );
}

/**
 * `texts` takes the width that the photo leaves. Within `name`, only the name itself may shrink,
 * so a long one wraps while the suffix stays complete.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8, paddingHorizontal: 16 },
  texts: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  name: { flexDirection: 'row', gap: 4, maxWidth: '100%' },
  onBaseline: { alignItems: 'baseline' },
  onBottom: { alignItems: 'flex-end' },
  // A name of two lines stays beside the word after it.
  shrinking: { flexShrink: 1, textAlign: 'right' },
  whole: { flexShrink: 0 },
});
