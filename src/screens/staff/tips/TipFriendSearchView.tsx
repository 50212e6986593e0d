/*
 * Finds members by number and passes the chosen one to the page for the points. Typed text waits
 * in a ref until the keyboard's submit or the search button hands it to search, which stores it as
 * part of the query key and so starts the request. FoundMembers turns the state of that query into
 * a spinner, rows, a note about an empty result or the general failure view. A pressed row opens
 * TipFriendInput with the whole account.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { api } from '#/core/api/api';
import type { FoundAccount } from '#/core/api/types/account';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import { cardNumberOf } from '#/store/selectors/cardNumber';
import { currentRetailerId } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Line } from '#/uikit/layout/Line';
import { FetchedPlace, useFailureNotice } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';
import { Spinner } from '#/uikit/progress/Spinner';
import { SearchBar } from '#/uikit/search/SearchBar';
import { AppText } from '#/uikit/text/AppText';

/**
 * A shared empty result for searches that need no request.
 */
const nobody: FoundAccount[] = [];

/** Finds other members by number. Accounts are compared too, in case members type their own number in another form. */
async function findMembers({ user, store }: RootState, memberNumber: string): Promise<FoundAccount[]> {
  // Members can only give points to others at the same retailer.
  const retailerId = currentRetailerId({ user, store });
  // Without a retailer, or for the member's own number, no request is made. The page then shows
  // the same note as for a number that nobody has.
  if (!retailerId || memberNumber === cardNumberOf(user)) return nobody;
  const found = await api.searchAccountSimple(retailerId, memberNumber);
  // Compares with all of the member's accounts, not just the current one. If those have ids 7 and
  // 9 and the search finds 7 and 12, only 12 is left. Without a list of accounts nothing is
  // removed.
  return found.filter(({ id }) => !user.accounts?.some(({ account }) => account.id === id));
}

/** Searches for the number that was entered last. */
function useMemberSearch() {
  // The store is read when the query runs, so the page does not render again when the member's
  // data changes.
  const { getState } = useAppStore();
  const [memberNumber, setMemberNumber] = useState('');
  // The number is in the key, so a new number is a new query and cannot show the answer to the
  // previous one.
  const query = useMemberQuery({
    queryKey: ['members', memberNumber],
    queryFn: () => findMembers(getState(), memberNumber),
    enabled: memberNumber !== '',
    // An answer stays until the member searches again or leaves.
    staleTime: Infinity,
    gcTime: 0,
  });
  // Blank input is ignored and leaves the last result on the page.
  const search = (text: string) => {
    // Trimmed before the comparison, so " 123 " counts as a repeat of "123".
    const wanted = text.trim();
    // Setting the same number again would not change the key, and the stored answer never gets
    // stale, so a repeat has to ask explicitly. With cancelRefetch off, a second press during a
    // request joins that request instead of restarting it.
    if (wanted && wanted === memberNumber) void query.refetch({ cancelRefetch: false });
    else if (wanted) setMemberNumber(wanted);
  };
  return { query, search };
}

interface SearchUserRowProps {
  title?: string;
  subtitle: string;
  /**
   * Used for the test ID, not for the order or the key.
   */
  index: number;
  onPress: () => void;
}

function SearchUserRow({ title, subtitle, index, onPress }: SearchUserRowProps) {
  return (
    <PressArea testID={R.getString(R.IDs.searchUserRow, index)} onPress={onPress} style={styles.row}>
      <AppText style={[styles.name, { fontFamily: R.Fonts.bold }]} text={title} />
      <AppText style={{ color: R.Colors.grey70 }} text={subtitle} />
      <Line type="dashed" isHairLine color={R.Colors.tipLine} style={styles.line} />
    </PressArea>
  );
}

interface FoundMembersProps {
  /**
   * Taken from the hook's return type, so it follows changes to the query.
   */
  query: ReturnType<typeof useMemberSearch>['query'];
  onPress: (user: FoundAccount) => void;
}

function FoundMembers({ query, onPress }: FoundMembersProps) {
  const { data: found, isFetching } = query;
  // False both before the first answer and for an empty one. The two are told apart further down,
  // where the note needs a defined result.
  const isFound = found !== undefined && found.length > 0;
  // Has to stay above the early returns, because hooks must run in the same order in each render.
  // The flag says whether there are rows to show.
  useFailureNotice(query, isFound);
  // Also true while a repeated search runs, so the spinner replaces the old rows.
  if (isFetching) return <Spinner style={styles.spinner} />;
  if (isFound) {
    return found.map((user, index) => (
      <SearchUserRow
        key={user.id}
        title={user.customer?.name}
        subtitle={R.I18n.t('customer_name_id', { id: user.logicalId ?? '' })}
        index={index}
        onPress={() => onPress(user)}
      />
    ));
  }
  return (
    <FetchedPlace query={query}>
      {found && (
        <EmptyView
          icon={R.IconName.ic_search_no_result}
          text={R.I18n.t('tip_friend_search_empty_label')}
          color={R.Colors.grey70}
        />
      )}
    </FetchedPlace>
  );
}

/** Finds a friend by their member number. */
export function TipFriendSearchView({ navigation }: StackScreenProps<Routes, 'TipFriendSearch'>) {
  // Typing changes no state and causes no render. The button reads this ref, while the keyboard's
  // submit brings its own text.
  const text = useRef('');
  const { query, search } = useMemberSearch();
  const { Colors, IconName, IDs } = R;
  return (
    <Page title={R.I18n.t('btn_search_id')} scrolls="form" scrollProps={{ keyboardDismissMode: 'on-drag' }}>
      <View style={styles.head}>
        <AppText style={styles.guide} text={R.I18n.t('tip_friend_search_guide_label')} />
        <View style={styles.bar}>
          <View style={styles.field}>
            <SearchBar.Input
              testID={IDs.searchBarInput}
              placeholder={R.I18n.t('tip_friend_search_placeholder')}
              onSearchChange={(next) => {
                text.current = next;
              }}
              onSubmitEditing={({ nativeEvent }) => search(nativeEvent.text)}
              style={styles.input}
            />
          </View>
          <SearchBar.Button
            testID={IDs.searchBarButton}
            iconName={IconName.ic_search_tip_friend}
            color={Colors.tipSearchButton ?? Colors.brown}
            size={44}
            onPress={() => {
              // A press on the button is not a submit of the field, so the keyboard is closed
              // here.
              Keyboard.dismiss();
              search(text.current);
            }}
          />
        </View>
      </View>
      <FoundMembers query={query} onPress={(user) => navigation.navigate('TipFriendInput', { user })} />
    </Page>
  );
}

/**
 * The dashed line is positioned absolutely at the bottom of its row, so it takes no part in the
 * row's gaps or height.
 */
const styles = StyleSheet.create({
  head: { gap: 16, padding: 16, paddingTop: 24 },
  guide: { fontSize: 14, textAlign: 'center' },
  bar: { flexDirection: 'row', gap: 8 },
  field: { flex: 1 },
  input: { height: 44 },
  spinner: { flex: 1 },
  row: { gap: 4, minHeight: 64, paddingHorizontal: 16, paddingVertical: 12 },
  name: { fontSize: 16 },
  line: { bottom: 0, left: 0, position: 'absolute' },
});
