import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ApiService } from '#/core/api/ApiService';
import { accepted } from '#/core/failure';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { AppButton } from '#/uikit/buttons/AppButton';
import { AdjustBrightnessView } from '#/uikit/codes/AdjustBrightnessView';
import { CodeSquare } from '#/uikit/codes/CodeSquare';
import { Spinner } from '#/uikit/progress/Spinner';
import { AppText } from '#/uikit/text/AppText';

import { CodeButton } from './CodeButton';

async function fetchKey(accountId: string | undefined): Promise<string> {
  const reply = accountId ? await ApiService.qrCode?.(accountId) : undefined;
  const key = reply && accepted(reply).qrKey;
  if (!key) throw new Error('No code');
  return key;
}

/** The code of the member's first account. */
function useAccountCode() {
  const accountId = useAppSelector(({ user }) => user.accounts?.[0]?.account.id);
  const [code, setCode] = useState<{ value?: string; state: 'loading' | 'there' | 'failed' }>({ state: 'loading' });
  const runs = useRef({ last: 0 }).current;
  const fetch = useCallback(async () => {
    const run = ++runs.last;
    setCode({ state: 'loading' });
    const next = await fetchKey(accountId).then(
      (value) => ({ value, state: 'there' as const }),
      () => ({ state: 'failed' as const }),
    );
    if (run === runs.last) setCode(next);
  }, [accountId, runs]);
  useEffect(() => {
    void fetch();
    return () => {
      runs.last++;
    };
  }, [fetch, runs]);
  return { ...code, fetch };
}

/** The code that another member scans to find this one. */
export function QRCreatorView({ navigation, route }: StackScreenProps<Routes, 'QRCreator'>) {
  const { value, state, fetch } = useAccountCode();
  const size = R.Dimens.MAX_WIDTH - 128;
  return (
    <View style={styles.screen}>
      <View style={styles.centre}>
        {value !== undefined && (
          <AdjustBrightnessView>
            <CodeSquare value={value} size={size} />
          </AdjustBrightnessView>
        )}
        {state === 'loading' && <Spinner color={R.Colors.qrLoadingIndicator} />}
        {state === 'failed' && (
          <>
            <AppText
              role="alert"
              style={[styles.error, { color: R.Colors.light_black }]}
              text={R.I18n.t('qr_scan_id_error')}
            />
            <AppButton
              title={R.I18n.t('btn_retry')}
              fillColor="transparent"
              strokeColor={R.Colors.primary}
              textColor={R.Colors.primary}
              onClicked={() => void fetch()}
              style={styles.retry}
            />
          </>
        )}
      </View>
      <View style={{ paddingHorizontal: R.Dimens.MARGIN_LARGE }}>
        <CodeButton
          testID={R.IDs.scanQRCodeButton}
          icon="ic_qr_code_tip"
          title={route.params?.buttonTitle || R.I18n.t('qr_scan_button')}
          color={R.Colors.pointViewQRButtonTitle}
          onPress={() => navigation.pop()}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: 'white', flex: 1 },
  centre: { alignItems: 'center', flex: 1, justifyContent: 'center', padding: 16 },
  error: { fontSize: 16, lineHeight: 20, textAlign: 'center' },
  retry: { marginTop: 32, paddingHorizontal: 16 },
});
