/*
 * Builds the main page of the inbox: link buttons, a search field and the message list, behind a
 * login gate. Messages come from the database through `useMessages`, while `useHeaders` supplies
 * the query for fetching new ones. Opening and deleting first dispatch a local mark, then navigate
 * or send the request. A message awaited from the route opens by itself unless the member opens
 * another one or types first.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';

import { deleteMessage } from '#/action/inbox/inboxActions';
import { CheckLoginWrapper, type GatedScreenProps, type GateOptions } from '#/app/gate/CheckLoginWrapper';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { Database } from '#/database/Database';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { ActionOnMessageAction } from '#/store/actionTypes';
import { GroupButton } from '#/uikit/buttons/GroupButton';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';
import { SearchView } from '#/uikit/search/SearchView';
import { Icon } from '#/uikit/text/Icon';

import type { InboxHost } from './inboxHost';
import { InboxList } from './InboxList';
import { MarkAllReadButton } from './MarkAllReadButton';
import { useAwaitedMessage } from './useAwaitedMessage';
import { useHeaders } from './useHeaders';
import { useMessageBodies } from './useMessageBodies';
import { useMessages, useSearch } from './useMessages';

type InboxProps = StackScreenProps<Routes, 'MainInbox'> & { screenProps: InboxHost };

function TopButtons({ rootNavigation }: Pick<InboxHost, 'rootNavigation'>) {
  const buttons = R.Enums.TOP_BUTTONS_INBOX_VIEW;
  if (buttons.length === 0) return null;
  // These pages open above the tabs, not in the inbox's own stack. The button's title is also the
  // text key for the top bar; without one, the title stays undefined.
  const open = (url?: string, title?: string) =>
    rootNavigation.navigate('WebPage', { url, useTopBar: true, topBarTitle: title && R.I18n.t(title as LocaleKey) });
  return (
    <GroupButton
      buttonInfos={buttons.map((button) => ({ ...button, onClicked: () => open(button.url, button.title) }))}
      height={R.Dimens.ButtonHeight}
      itemProps={{
        titleColor: R.Colors.topButtonTitle,
        boldStyle: { fontFamily: R.Fonts.titleBottomButton },
        backgroundColor: R.Colors.topButtonBackground,
        style: { height: R.Dimens.ButtonHeight },
      }}
    />
  );
}

function NoMessages({ isSearched }: { isSearched: boolean }) {
  const { I18n, IconName, IDs } = R;
  // Falls back to the common inbox icon if the preferred one is not available.
  const inbox = Icon.hasIcon(IconName.ic_inbox_origin) ? IconName.ic_inbox_origin : IconName.ic_inbox;
  return (
    <EmptyView
      icon={isSearched ? IconName.ic_search : inbox}
      text={isSearched ? I18n.t('inbox_searching_empty') : I18n.t('inbox_empty') + I18n.t('pull_request_when_empty')}
      testID={isSearched ? IDs.inboxSearchingEmptyView : undefined}
    />
  );
}

function Messages({ isGated, navigation, route, screenProps }: InboxProps & GatedScreenProps) {
  const { dispatch, getState } = useAppStore();
  const [searched, search] = useSearch();
  const sections = useMessages(searched);
  // A search without results must not count as an empty inbox, or it would start a fetch by
  // itself.
  const headers = useHeaders(!searched && sections.length === 0);
  useMessageBodies();

  // Shared by a tap on a row and by the awaited message. A message with a local read mark is not
  // marked again. `title` is the sender's name, which the detail page may show in its bar.
  const open = useCallback(
    ({ id, readMarkLocal }: { id: string; readMarkLocal: boolean }, title: string) => {
      if (!readMarkLocal) dispatch(ActionOnMessageAction.of({ id, perform: 'READ' }));
      navigation.navigate('DetailInbox', { item: { id }, title });
    },
    [dispatch, navigation],
  );
  // While the gate is closed, the parameters are held back, so no message opens. After sign-in,
  // the new key mounts this component again and the wait starts with the real parameters. Here
  // `open` is enough, because the hook ends its wait before calling it.
  const stopWaiting = useAwaitedMessage(isGated ? undefined : route.params, (message) =>
    open(message, Database.getSenderByFromId(message.fromId)?.fromName ?? ''),
  );
  // Ends the wait first, so that an awaited message arriving late does not open over the one just
  // chosen. `useCallback` keeps the function stable, as `InboxList` requires.
  const onOpen = useCallback(
    (...message: Parameters<typeof open>) => {
      stopWaiting();
      open(...message);
    },
    [open, stopWaiting],
  );
  const onDelete = useCallback(
    (id: string) => {
      dispatch(ActionOnMessageAction.of({ id, perform: 'DELETE' }));
      // The ids are read at the moment of deletion. Taking them from a selector would make
      // `onDelete` depend on them and change whenever they do.
      const { sessionId = '', inboxId = '' } = getState().user;
      // After a failure, the deletion is sent later together with the other local marks.
      dispatch(deleteMessage(sessionId, inboxId, id)).catch(() => undefined);
    },
    [dispatch, getState],
  );

  return (
    <Page title={screenProps.barTitle}>
      <TopButtons rootNavigation={screenProps.rootNavigation} />
      <SearchView
        type={R.Layout.inboxSearchViewType}
        inputChanged={(text) => {
          // An awaited message that opened now would take the member away from their typing.
          stopWaiting();
          search(text);
        }}
        rightView={Icon.hasIcon(R.IconName.ic_email_read) && <MarkAllReadButton />}
      />
      <View style={styles.list}>
        {!isGated && (
          <InboxList
            sections={sections}
            searched={searched}
            onOpen={onOpen}
            onDelete={onDelete}
            query={headers}
            empty={<NoMessages isSearched={Boolean(searched)} />}
          />
        )}
      </View>
    </Page>
  );
}

/** The key clears the search when the member signs in or out. */
const Inbox = (props: InboxProps & GatedScreenProps) => <Messages key={String(props.isGated)} {...props} />;

const gate: GateOptions = { message: 'requireLoginInboxText', icon: ['ic_inbox_origin', 'ic_inbox'] };
/**
 * Both wrapped components are made once, outside any render. Made inside `MainInbox`, they would
 * be new component types each time, and React would mount the whole inbox again and lose the
 * search.
 */
const ForSignedIn = CheckLoginWrapper(Inbox, gate);
const ForAccounts = CheckLoginWrapper(Inbox, { ...gate, addRetailerMessage: 'requireRegisterInboxText' });

/** The messages of the chain. Members without an account are asked to join first if the edition has a text for it. */
export function MainInbox(props: InboxProps) {
  // An empty text selects the gate without the extra request to join.
  return R.I18n.t('requireRegisterInboxText') ? <ForAccounts {...props} /> : <ForSignedIn {...props} />;
}

const styles = StyleSheet.create({ list: { flex: 1 } });
