import { StyleSheet, View } from 'react-native';

import { R } from '#/resource/registry';
import { Panel } from '#/uikit/layout/Panel';
import { AppText } from '#/uikit/text/AppText';

import { StepLabel } from './OrderStep';

/** A choice of the member with its label. */
export function OrderPanel({ label, text }: { label: string; text?: string }) {
  return (
    <View>
      <StepLabel text={label} />
      <Panel style={[styles.panel, { borderColor: R.Colors.freeShoppingOrderPanelBorder }]}>
        <AppText style={[styles.text, { color: R.Colors.light_black, fontFamily: R.Fonts.bold }]} text={text} />
      </Panel>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { marginTop: 8, padding: 16 },
  text: { fontSize: 16, textAlign: 'center' },
});
