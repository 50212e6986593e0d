import { type ReactNode } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { repeatsLabel } from '#/platform/dialog';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { CardView } from '#/uikit/layout/CardView';
import { AppText } from '#/uikit/text/AppText';

interface IdentityCardProps {
  /** Without a title, its place stays empty. */
  title?: string;
  titleColor: ColorValue;
  titleTestID?: string;
  closeColor: ColorValue;
  closeTextColor: ColorValue;
  onClosePress?: () => void;
  cardElevation?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The white card that a member shows at the till: a title, the code, and a button that closes it. */
export function IdentityCard(props: IdentityCardProps) {
  const { title, titleColor, titleTestID, closeColor, closeTextColor, onClosePress, cardElevation } = props;
  return (
    <CardView cornerRadius={16} cardElevation={cardElevation} style={[styles.card, props.style]}>
      <AppText {...repeatsLabel} testID={titleTestID} style={[styles.title, { color: titleColor }]} text={title} />
      {props.children}
      <PressArea
        testID={R.IDs.closeButton}
        onPress={onClosePress}
        style={[styles.close, { backgroundColor: closeColor }]}
      >
        <AppText style={[styles.closeText, { color: closeTextColor }]} text={R.I18n.t('btn_close')} />
      </PressArea>
    </CardView>
  );
}

/** Style of the layer behind such a card. It dims the app and centres the card. */
export const backdrop: ViewStyle = {
  flex: 1,
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: '#00000080',
};

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 16, maxWidth: '100%', paddingHorizontal: 24, paddingVertical: 16 },
  title: { fontSize: 12, maxWidth: 232, minHeight: 16, textAlign: 'center' },
  close: { alignItems: 'center', justifyContent: 'center', width: 160, minHeight: 44, borderRadius: 22 },
  closeText: { fontSize: 16 },
});
