/*
 * A popup over a dimmed ground with the bought coins, which arrive as finished text. The close
 * button and the layer's own close request both call onClose, and the opener decides what follows.
 */
import { StyleSheet, View } from 'react-native';

import { repeatsLabel } from '#/platform/dialog';
import { Picture } from '#/platform/picture';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Layer } from '#/uikit/popups/Layer';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

/** Tells how many coins the member has bought. */
export function ChargedCard({ coins, onClose }: { coins: string; onClose: () => void }) {
  // One sentence serves as both the label of the layer and the visible text, so the two cannot
  // differ.
  const text = R.I18n.t('coin_deposit_sucess', { value: coins });
  // An edition without this logo has 0 here, and the picture is then left out.
  const logo = R.Images.ic_logo_home;
  return (
    <Layer visible label={text} onRequestClose={onClose}>
      <View style={styles.ground}>
        <View style={styles.card}>
          <PressArea
            label={R.I18n.t('btn_close')}
            testID={R.IDs.closeButton}
            hitSlop={6}
            onPress={onClose}
            style={[styles.close, { backgroundColor: R.Colors.dark_grey }]}
          >
            <Icon name={R.IconName.ic_close_popup} size={32} color="white" />
          </PressArea>
          <AppText {...repeatsLabel} style={[styles.text, { fontFamily: R.Fonts.bold }]} text={text} />
          {logo !== 0 && <Picture source={logo} resizeMode="contain" style={styles.logo} />}
        </View>
      </View>
    </Layer>
  );
}

/**
 * The card is at most 400 wide, and its aspect ratio then makes it 480 high. The close button
 * measures 32, and its hit slop of 6 on each side widens the touch area to 44.
 */
const styles = StyleSheet.create({
  ground: { alignItems: 'center', backgroundColor: '#00000080', flex: 1, justifyContent: 'center', padding: 32 },
  card: {
    alignItems: 'center',
    aspectRatio: 1 / 1.2,
    backgroundColor: 'white',
    borderRadius: 16,
    gap: 32,
    justifyContent: 'center',
    maxWidth: 400,
    padding: 24,
    width: '100%',
  },
  close: { borderRadius: 16, height: 32, position: 'absolute', right: 12, top: 12, width: 32 },
  text: { color: '#1A1A1A', fontSize: 24, lineHeight: 36, textAlign: 'center' },
  logo: { height: 96, width: 160 },
});
