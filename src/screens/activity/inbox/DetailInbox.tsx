/*
 * Shows the message whose id is in the route: subject and time on top, the HTML body below.
 * `useMessage` delivers the stored fields, the body and the query that fetches it, and the page
 * draws whichever of them it has. A sign-out while the page is open leads back to the first page
 * of the stack.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { Communication } from '#/core/communication';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { formatDateVSCurrentTime } from '#/core/utils/dates';
import { getMagicCSS } from '#/core/utils/webPageHead';
import { HtmlView } from '#/platform/htmlView';
import { R } from '#/resource/registry';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { AppText, useTextScale } from '#/uikit/text/AppText';

import type { InboxHost } from './inboxHost';
import { useMessage } from './useMessage';

type DetailProps = StackScreenProps<Routes, 'DetailInbox'> & { screenProps: InboxHost };

/**
 * `useMessage` gives a time of 0 when the message is not in the database. The date then stays
 * blank instead of being formatted from 0.
 */
function Header({ subject, receivedTime }: { subject: string; receivedTime: number }) {
  const { Colors, Fonts, IDs } = R;
  return (
    <View style={[styles.header, { backgroundColor: Colors.detailMessageHeader }]}>
      <AppText
        role="heading"
        aria-level={2}
        testID={IDs.senderMessageDetail}
        style={[styles.subject, { color: Colors.senderMessageText, fontFamily: Fonts.bold }]}
        text={subject}
      />
      <AppText
        testID={IDs.detailMessageDateTime}
        style={[styles.time, { color: Colors.detailMessageDateTimeText }]}
        text={receivedTime ? formatDateVSCurrentTime(receivedTime) : ''}
      />
    </View>
  );
}

/** One message. Its HTML comes from outside, so `HtmlView` keeps it apart from the app. Links open only on a tap. */
export function DetailInbox({ navigation, route, screenProps }: DetailProps) {
  const { item, title } = route.params;
  const { subject, receivedTime, content, query } = useMessage(item.id);
  const isLoggedIn = useAppSelector(({ user }) => user.isLoggedIn);
  useEffect(() => {
    // The sign-out has deleted the messages.
    if (!isLoggedIn) navigation.popToTop();
  }, [isLoggedIn, navigation]);

  const textScale = useTextScale();
  const body = () => {
    // The content comes first: a body that is already there stays visible even if the request that
    // marks the message as read fails. Without content, the place shows the state of the query.
    if (!content) return <FetchedPlace query={query} />;
    const html = `${getMagicCSS('16px', '-webkit-touch-callout: none;')}<body style="margin:16px">${content}</body>`;
    // The HTML is not drawn by `AppText`, so the text scale has to be handed over.
    const view = { html, textScale, onLink: Communication.followLink, style: styles.body };
    return <HtmlView key={item.id} {...view} detectsData testID={R.IDs.webViewMessageDetail} />;
  };
  // Without a `barTitle` the page has no title of its own. With the `barTitle` "Inbox", a route
  // title "Shop" gives "Shop", and a route without a title gives "Inbox".
  return (
    <Page title={screenProps.barTitle === undefined ? undefined : (title ?? screenProps.barTitle)}>
      <Header subject={subject} receivedTime={receivedTime} />
      <View style={[styles.body, { backgroundColor: R.Colors.white }]}>{body()}</View>
    </Page>
  );
}

const styles = StyleSheet.create({
  header: { gap: 8, padding: 16 },
  subject: { fontSize: 16 },
  time: { fontSize: 14 },
  body: { flex: 1 },
});
