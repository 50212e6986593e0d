/*
 * Centres a message in the space that its parent leaves and puts a retry button below it. It keeps
 * no state: the caller words the text and decides what a retry does.
 */
import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { AppText } from '#/uikit/text/AppText';

/** Stands where something could not be fetched, with the way to try again. */
export function FailedView({ text, onRetry }: { text: string; onRetry: () => void }) {
  return (
    <View style={styles.view}>
      <AppText role="alert" balanced style={[styles.text, { color: R.Colors.light_black }]} text={text} />
      <View style={styles.row}>
        <ColoredButton
          title={R.I18n.t('btn_retry')}
          titleColor={R.Colors.white}
          backgroundColor={R.Colors.primary}
          onClicked={onRetry}
        />
      </View>
    </View>
  );
}

/**
 * The row limits the button to a width of 200, while the text may use all the width inside the
 * padding.
 */
const styles = StyleSheet.create({
  view: { alignItems: 'center', flex: 1, gap: 16, justifyContent: 'center', padding: 32 },
  text: { fontSize: 16, textAlign: 'center' },
  row: { flexDirection: 'row', width: 200 },
});
