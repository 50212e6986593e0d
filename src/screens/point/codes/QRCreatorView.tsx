/*
 * Shows the code of the member's first account as a square that others can scan. A query fetches
 * the code, and the screen shows the square, a spinner or a failure with a retry, depending on how
 * far the query is. The button below leaves the screen and goes back to the one before it.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { StyleSheet, View } from 'react-native';

import { api } from '#/core/api/api';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import { firstAccountId } from '#/store/selectors/membership';
import { CodeSquare } from '#/uikit/codes/CodeSquare';
import { FailedView } from '#/uikit/page/FailedView';
import { Spinner } from '#/uikit/progress/Spinner';

import { CodeButton } from './CodeButton';

/** The code of the member's first account. */
function useAccountCode() {
  // The id is part of the query key, so a different account gets its own request and never sees
  // the code of the previous one.
  const accountId = useAppSelector(firstAccountId);
  return useMemberQuery({
    queryKey: ['accountCode', accountId],
    queryFn: async () => {
      const code = accountId ? await api.qrCode?.(accountId) : undefined;
      // Having no account, no qrCode call in the API or an empty answer all count as a failed
      // query, which leads to the view with the retry.
      if (!code) throw new Error('No code');
      return code.qrKey;
    },
    // The code expires soon, so it must not come from the cache.
    gcTime: 0,
  });
}

/** The code that another member scans to find this one. */
export function QRCreatorView({ navigation, route }: StackScreenProps<Routes, 'QRCreator'>) {
  const { data: code, isLoading, refetch } = useAccountCode();
  // Leaves 128 of the width free. At a MAX_WIDTH of 375, the square is 247 wide.
  const size = R.Dimens.MAX_WIDTH - 128;
  return (
    <View style={styles.screen}>
      <View style={styles.centre}>
        {code !== undefined && <CodeSquare value={code} size={size} />}
        {isLoading && <Spinner color={R.Colors.qrLoadingIndicator} />}
        {!code && !isLoading && (
          <FailedView text={R.I18n.t('qr_scan_id_error')} onRetry={() => void refetch({ cancelRefetch: false })} />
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
});
