/*
 * Leads from a chosen friend to a sent gift. InputPoint reports an amount, which is stored and
 * shown in the confirm popup; confirming runs send, which waits for the gift and then picks a
 * message, a toast, the closing popup or the way out. One popup state covers both cards, so they
 * cannot both be asked to show. The outer navigation comes from TipContext and is used to leave
 * the flow.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { UserService } from '#/action/userService';
import { TipContext } from '#/app/gate/appContexts';
import { useConnectionCheck } from '#/core/connectionCheck';
import { Popup } from '#/core/handles/popup';
import { Toast } from '#/core/handles/toast';
import { useAppStore } from '#/core/hooks/useAppStore';
import type { Routes } from '#/core/navigation/routes';
import { switchTabWhenFinishProcessRelatedPoint } from '#/core/navigation/tabs';
import { R } from '#/resource/registry';
import { entryOf } from '#/store/selectors/membership';
import { ProfilePanel } from '#/uikit/layout/ProfilePanel';
import { FetchedPlace } from '#/uikit/lists/FetchedList';
import { Page } from '#/uikit/page/Page';
import { Layer } from '#/uikit/popups/Layer';
import { BusyCover } from '#/uikit/progress/BusyCover';
import { AppText } from '#/uikit/text/AppText';

import { staffField } from '../staffMembers';
import { InputPoint } from './InputPoint';
import { TipConfirmPopup } from './TipConfirmPopup';
import { TipInfoPopup } from './TipInfoPopup';
import { useGift } from './useGift';
import { useTipLimits } from './useTipLimits';

/** The member's account and points. They do not change while the page is open. */
function useOwnPoints() {
  // The store is read once without a subscription, so the balance on the page, the limits and the
  // sending account all come from the same moment. The array in givers also keeps its identity
  // between renders.
  const { getState } = useAppStore();
  const [own] = useState(() => {
    const entry = entryOf(getState());
    return {
      givers: entry && [entry],
      accountId: entry?.account.id ?? '',
      redeem: UserService.getRedeemableObject(entry),
    };
  });
  return own;
}

/** Asks how many points a friend gets. */
export function TipFriendInputView({ route }: StackScreenProps<Routes, 'TipFriendInput'>) {
  const { user } = route.params;
  // Outside a TipContext this is undefined, and the calls that leave the flow then do nothing.
  const rootNavigation = useContext(TipContext)?.rootNavigation;
  const isOnline = useConnectionCheck();
  const { givers, accountId, redeem } = useOwnPoints();
  const { validation, query } = useTipLimits(givers);
  // Passed to useGift, which decides when to call it. The other exits on this page pop directly,
  // without the focus check.
  const leave = () => {
    // The member may have opened another page.
    if (rootNavigation?.isFocused()) rootNavigation.popToTop();
  };
  const parties = {
    accountId,
    targetAccountId: user.id,
    rewardCurrencyId: redeem.currencyId,
    logicalId: user.logicalId,
    receiver: user.customer?.name,
  };
  const gift = useGift(parties, leave);
  const [amount, setAmount] = useState(0);
  // Undefined means that neither card is shown.
  const [popup, setPopup] = useState<'confirm' | 'done'>();

  const send = async () => {
    // Comes before the connection check and the request, so the confirm card is already on its way
    // out when the busy layer appears.
    setPopup(undefined);
    // Without a connection nothing is sent. The amount stays in state, and the member can confirm
    // again from the field.
    if (!isOnline()) return;
    // Without a result the function ends here, with no message and no change of page.
    const given = await gift.give(amount);
    if (!given) return;
    // A text takes precedence and is shown whether or not the points arrived. The general error
    // toast is left for a gift that did not arrive and has no text.
    const { hasArrived, text } = given;
    if (text) Popup.show({ message: text, options: [{ text: 'OK' }] });
    else if (!hasArrived) Toast.tell('error_has_occurred');
    if (R.Layout.tipFriendsWithoutPopupCompleted) {
      // This layout has no closing popup. The tab is switched first, and then the outer stack is
      // popped.
      switchTabWhenFinishProcessRelatedPoint();
      rootNavigation?.popToTop();
    } else if (hasArrived) setPopup('done');
  };

  const { Colors } = R;
  return (
    <Page title={R.I18n.t('giving_point_navtitle')} scrolls="page">
      <View style={styles.content}>
        <ProfilePanel
          name={user.customer?.name ?? ''}
          logicalId={String(user.logicalId ?? '')}
          furigana={staffField(user, R.Enums.USER_INTERGRATION_KEY.StaffFurigana)?.value}
          style={[styles.profile, { borderColor: Colors.tipFriendProfileBorder }]}
        />
        <AppText style={styles.guide} text={R.I18n.t('tip_friend_input_guide_label')} />
        <FetchedPlace query={query}>
          <InputPoint
            hideErrorText
            redeem={redeem}
            validation={validation}
            fixedAmount={gift.fixedAmount}
            tipButtonText={R.I18n.t('tip_friend_button')}
            pointTextStyle={{ color: Colors.tipInputCurrentPoint, marginBottom: 16 }}
            onConfirm={(chosen) => {
              // Both updates land in one render. For a choice of 300 the card opens with 300, and
              // its button calls the send of that render, which gives 300.
              setAmount(chosen);
              setPopup('confirm');
            }}
          />
        </FetchedPlace>
      </View>
      <TipConfirmPopup
        visible={popup === 'confirm'}
        user={user}
        point={amount}
        onClosePress={() => setPopup(undefined)}
        onConfirmPress={() => void send()}
      />
      <Layer visible={gift.isGiving} label={R.I18n.t('in_processing')}>
        <BusyCover dimming={0.25} label={R.I18n.t('in_processing')} color="white" />
      </Layer>
      <TipInfoPopup
        mode={R.Layout.tipInfoPopupMode}
        visible={popup === 'done'}
        onClosePress={() => {
          // Closing this card also ends the flow, since the gift is finished.
          setPopup(undefined);
          rootNavigation?.popToTop();
        }}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 16, padding: 16, paddingTop: 32 },
  profile: { width: '100%' },
  guide: { fontSize: 16, textAlign: 'center' },
});
