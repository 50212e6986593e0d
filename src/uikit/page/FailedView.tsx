/*
 * Shows why a fetch failed and calls `onRetry` from the button or when the connection comes back.
 * The connection state from the store decides both the message and the automatic retry, and a ref
 * holds its previous value to recognise the change.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useIsShown } from '#/core/hooks/useIsShown';
import { useAnnouncement } from '#/platform/useAnnouncement';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import { AppText } from '#/uikit/text/AppText';

interface FailedViewProps {
  /**
   * Shown only while connected. Offline, the message about the missing connection replaces it.
   */
  text: string;
  onRetry: () => void;
  /** For a place that is too low to have the button below the text. */
  isLow?: boolean;
}

/** Shown where a fetch has failed, with a retry button. It also retries by itself when the connection returns. */
export function FailedView({ text, onRetry, isLow = false }: FailedViewProps) {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  // Starts with the current state, so a view that appears while connected does not retry at once,
  // which could repeat a failing fetch endlessly.
  const wasConnected = useRef(isConnected);
  useEffect(() => {
    if (isConnected && !wasConnected.current) onRetry();
    // Has to come after the comparison. It also keeps a new `onRetry` function from causing a
    // retry, since by then the ref is already true.
    wasConnected.current = isConnected;
  }, [isConnected, onRetry]);
  const reason = isConnected ? text : R.I18n.t('error_no_internet_connection');
  // The hooks run at each render, and `undefined` stands for no announcement while the view is not
  // shown.
  useAnnouncement(useIsShown() ? reason : undefined, true);
  return (
    <View style={[styles.view, isLow && styles.low]}>
      <AppText style={[styles.text, isLow && styles.lowText, { color: R.Colors.light_black }]} text={reason} />
      <View style={isLow ? styles.lowRow : styles.row}>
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
 * In the low layout the text takes the width that the 88 wide button leaves over.
 */
const styles = StyleSheet.create({
  view: { alignItems: 'center', flex: 1, gap: 16, justifyContent: 'center', padding: 32 },
  text: { fontSize: 16, textAlign: 'center' },
  row: { flexDirection: 'row', width: 200 },
  low: { flexDirection: 'row', gap: 8, padding: 8 },
  lowText: { flex: 1, fontSize: 12 },
  lowRow: { flexDirection: 'row', width: 88 },
});
