import { StyleSheet, View } from 'react-native';

import { CountDownView } from '#/uikit/progress/CountDownView';

import { SubscriptionMain } from '../../SubscriptionMain';

/** Invisible: it only redraws the page when the use is over. The popup for the till shows the digits. */
export function EndOfUse({ productId, remaining }: { productId: string; remaining: number }) {
  if (remaining <= 0) return null;
  return (
    <View aria-hidden style={styles.unseen}>
      <CountDownView
        showMinute
        startTime={remaining}
        keyId={productId}
        onFinish={(second) => SubscriptionMain.Actions.onFinishCountDown?.(second)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ unseen: { height: 0, opacity: 0, overflow: 'hidden', width: 0 } });
