/*
 * Lets a member choose a tier group, or shows an empty page with a way to sign out. The groups are
 * read from the store, and a query fetches them if the store has none. The query puts its result
 * in the store, so the new groups reach the screen through the selector and replace the empty
 * page. A choice is dispatched as the selected ID; the screen itself does not navigate.
 */
import { StyleSheet, View } from 'react-native';

import { getTierGroupOrThrow } from '#/action/session/tierGroups';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { R } from '#/resource/registry';
import { UserSelectTierGroup } from '#/store/actionTypes';
import { useMemberQuery } from '#/store/queries';
import { firstRetailerId } from '#/store/selectors/membership';
import { AppButton } from '#/uikit/buttons/AppButton';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';

import { PageBackground } from '../PageBackground';
import { useSignOutQuestion } from '../profile/useSignOutQuestion';
import { TierGroupView } from './TierGroupView';

/** The groups from the app's start. If there are none, this fetches them again. */
function useTierGroups() {
  const dispatch = useAppDispatch();
  const tierGroups = useAppSelector(({ store }) => store.tierGroups);
  // An empty string stands for a member without a retailer and keeps the query from running.
  const retailerId = useAppSelector(firstRetailerId) ?? '';
  const query = useMemberQuery({
    queryKey: ['tierGroups', retailerId],
    // The fetched value is an action, which is dispatched here. If the fetch throws, nothing is
    // dispatched and the list stays empty. Once groups are stored, `enabled` turns false: with
    // three groups there is no fetch, with none and a retailer there is.
    queryFn: async () => dispatch(await getTierGroupOrThrow(retailerId)),
    enabled: tierGroups.length === 0 && retailerId !== '',
  });
  return { tierGroups, query };
}

/** Has a sign-out button, because a member without groups would be stuck on this page. */
function NoGroups({ query }: Pick<ReturnType<typeof useTierGroups>, 'query'>) {
  const askToSignOut = useSignOutQuestion(() => undefined);
  const { emptyIcon, tierGroupBgButtonColor: color } = R.Colors;
  return (
    <View style={styles.empty}>
      <View style={styles.place}>
        <FetchedPlace query={query}>
          <EmptyView icon={R.IconName.ic_rank} text={R.I18n.t('tier_group_empty')} color={emptyIcon} />
        </FetchedPlace>
      </View>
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

/** New members choose their group of ranks here. The registration form follows. */
export function TierGroupScreen() {
  const dispatch = useAppDispatch();
  const { tierGroups, query } = useTierGroups();
  // The image is optional; without it the page is plain white.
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
        <NoGroups query={query} />
      )}
    </Page>
  );
}

/**
 * The fixed height of `place` keeps the sign-out button where it is, whatever state the query is
 * in.
 */
const styles = StyleSheet.create({
  empty: { flex: 1, justifyContent: 'center', padding: 16 },
  place: { height: 200 },
  button: { height: 44 },
});
