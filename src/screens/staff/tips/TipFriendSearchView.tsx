import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useStore } from 'react-redux';

import { searchAccountSimple } from '#/action/session/accountServices';
import { useConnectionCheck } from '#/app/gate/shell';
import type { FoundAccount } from '#/core/api/types/account';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Toast } from '#/core/handles/toast';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import type { RootState } from '#/store/slices/slices';
import { PressArea } from '#/uikit/buttons/PressArea';
import { Line } from '#/uikit/layout/Line';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';
import { Spinner } from '#/uikit/progress/Spinner';
import { SearchBar } from '#/uikit/search/SearchBar';
import { AppText } from '#/uikit/text/AppText';

const nobody: FoundAccount[] = [];

/** Members do not find themselves, however they write their number. */
async function findMembers({ user, store }: RootState, memberNumber: string): Promise<FoundAccount[]> {
  const { accounts = [] } = user;
  const customer = accounts[0]?.customer;
  const [retailer] = store.retailers;
  if (!retailer || memberNumber === String(customer?.logicalIdStr || customer?.logicalId)) return nobody;
  const found = (await searchAccountSimple(retailer.id, memberNumber)) ?? nobody;
  return found.filter(({ id }) => !accounts.some(({ account }) => account.id === id));
}

function useMemberSearch() {
  const { getState } = useStore<RootState>();
  const isOnline = useConnectionCheck();
  const [found, setFound] = useState<FoundAccount[]>();
  const [isSearching, setSearching] = useState(false);
  const runs = useRef({ last: 0 }).current;
  useEffect(
    () => () => {
      runs.last++;
    },
    [runs],
  );

  const search = async (text: string) => {
    const memberNumber = text.trim();
    if (!memberNumber || !isOnline()) return;
    const run = ++runs.last;
    setSearching(true);
    setFound(undefined);
    try {
      const members = await findMembers(getState(), memberNumber);
      if (run === runs.last) setFound(members);
    } catch (error) {
      // Nobody knows yet whether there is such a member.
      if (run === runs.last) Toast.show({ message: ErrorMessageFactory.get(error) });
    } finally {
      if (run === runs.last) setSearching(false);
    }
  };
  return { found, isSearching, search };
}

interface SearchUserRowProps {
  title?: string;
  subtitle: string;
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

/** Finds a friend by their member number. */
export function TipFriendSearchView({ navigation }: StackScreenProps<Routes, 'TipFriendSearch'>) {
  const text = useRef('');
  const { found, isSearching, search } = useMemberSearch();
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
              onSubmitEditing={({ nativeEvent }) => void search(nativeEvent.text)}
              style={styles.input}
            />
          </View>
          <SearchBar.Button
            testID={IDs.searchBarButton}
            iconName={IconName.ic_search_tip_friend}
            color={Colors.tipSearchButton ?? Colors.brown}
            size={44}
            onPress={() => {
              Keyboard.dismiss();
              void search(text.current);
            }}
          />
        </View>
      </View>
      {isSearching && <Spinner style={styles.spinner} />}
      {found?.length === 0 && (
        <EmptyView
          icon={IconName.ic_search_no_result}
          text={R.I18n.t('tip_friend_search_empty_label')}
          color={Colors.grey70}
        />
      )}
      {found?.map((user, index) => (
        <SearchUserRow
          key={user.id}
          title={user.customer?.name}
          subtitle={R.I18n.t('customer_name_id', { id: user.logicalId ?? '' })}
          index={index}
          onPress={() => navigation.navigate('TipFriendInput', { user })}
        />
      ))}
    </Page>
  );
}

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
