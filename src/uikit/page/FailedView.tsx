import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { AppText } from '#/uikit/text/AppText';

/** Stands where something could not be fetched, with the way to try again. A new connection is a try of its own. */
export function FailedView({ text, onRetry }: { text: string; onRetry: () => void }) {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const wasConnected = useRef(isConnected);
  useEffect(() => {
    if (isConnected && !wasConnected.current) onRetry();
    wasConnected.current = isConnected;
  }, [isConnected, onRetry]);
  const reason = isConnected ? text : R.I18n.t('error_no_internet_connection');
  return (
    <View style={styles.view}>
      <AppText role="alert" balanced style={[styles.text, { color: R.Colors.light_black }]} text={reason} />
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

const styles = StyleSheet.create({
  view: { alignItems: 'center', flex: 1, gap: 16, justifyContent: 'center', padding: 32 },
  text: { fontSize: 16, textAlign: 'center' },
  row: { flexDirection: 'row', width: 200 },
});
