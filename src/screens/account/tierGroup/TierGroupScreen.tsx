import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { getTierGroup } from '#/action/session/accountServices';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { UserSelectTierGroup } from '#/store/actionTypes';
import type { RootState } from '#/store/slices/slices';
import { AppButton } from '#/uikit/buttons/AppButton';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';

import { PageBackground } from '../PageBackground';
import { useSignOutQuestion } from '../profile/useSignOutQuestion';
import { TierGroupView } from './TierGroupView';

/** The groups that came at the start, or did not: then they are asked for again. */
function useTierGroups() {
  const tierGroups = useAppSelector(({ store }) => store.tierGroups);
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  const [loading, setLoading] = useState(false);
  const dispatch = useAppDispatch();
  const { getState } = useStore<RootState>();

  const load = useCallback(async () => {
    const retailerId = getState().store.retailers[0]?.id;
    if (!retailerId) return;
    setLoading(true);
    dispatch(await getTierGroup(retailerId));
    setLoading(false);
  }, [dispatch, getState]);
  useEffect(() => {
    if (isConnected && getState().store.tierGroups.length === 0) void load();
  }, [getState, isConnected, load]);
  return { tierGroups, loading, load };
}

/** Nobody is kept here by a list that did not come. */
function NoGroups({ loading, onReload }: { loading: boolean; onReload: () => void }) {
  const askToSignOut = useSignOutQuestion(() => undefined);
  const { emptyIcon, tierGroupBgButtonColor: color } = R.Colors;
  return (
    <View style={styles.empty}>
      <EmptyView
        icon={R.IconName.ic_rank}
        text={R.I18n.t('tier_group_empty')}
        color={emptyIcon}
        style={styles.notice}
      />
      <AppButton
        title={R.I18n.t('btn_retry')}
        loading={loading}
        fillColor={color}
        strokeColor={color}
        textColor={R.Colors.tierGroupButtonColor}
        style={styles.button}
        onClicked={onReload}
      />
      <AppButton
        title={R.I18n.t('sign_out')}
        strokeColor={color}
        textColor={color}
        style={styles.button}
        onClicked={askToSignOut}
      />
    </View>
  );
}

/** New members choose their group of ranks here before they fill in the registration form, which then follows. */
export function TierGroupScreen() {
  const dispatch = useAppDispatch();
  const { tierGroups, loading, load } = useTierGroups();
  const { bg_tier_group: background } = R.Images;
  return (
    <Page
      title={R.I18n.t('tab_group_tier')}
      onBack={null}
      backgroundColor="white"
      ground={background ? <PageBackground source={background} /> : undefined}
      tellsOffline
    >
      {tierGroups.length > 0 ? (
        <TierGroupView
          tierGroups={tierGroups}
          onSelect={(id) => dispatch(UserSelectTierGroup.of({ selectedTierGroup: id }))}
        />
      ) : (
        <NoGroups loading={loading} onReload={() => void load()} />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, gap: 16, justifyContent: 'center', padding: 16 },
  notice: { flex: 0 },
  button: { height: 44 },
});
