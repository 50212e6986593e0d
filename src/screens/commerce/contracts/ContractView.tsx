/*
 * Shows the member's contracts as cards and starts the cancellation of one. The query fills the
 * store and the page draws from there, joining each contract with its catalogue product on every
 * render. Cancelling takes a detour: a card opens the policy page, whose agreement calls back into
 * `useCancellation` here, and a cancellation that succeeds returns to the top of the stack.
 */
import type { StackScreenProps } from '@react-navigation/stack';
import { ScrollView, StyleSheet } from 'react-native';

import { fetchSubscriptions } from '#/action/subscriptions/subscriptionActions';
import type { SubscriptionContract } from '#/core/api/types/shopping';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { Routes } from '#/core/navigation/routes';
import { R } from '#/resource/registry';
import { useMemberQuery } from '#/store/queries';
import type { ProductRecord, SubscriptionRecord } from '#/store/slices/subscription';
import { ContractItemView, type ContractItemViewProps } from '#/uikit/contracts/ContractItemView';
import { FetchedPlace, useFailureNotice } from '#/uikit/lists/FetchedList';
import { EmptyView } from '#/uikit/page/EmptyView';
import { Page } from '#/uikit/page/Page';
import { AvatarView } from '#/uikit/pictures/AvatarView';
import { AppText } from '#/uikit/text/AppText';

import { BusyLayer } from '../BusyLayer';
import { returningCamera } from '../facePhoto/returningCamera';
import { useCancellation } from './useCancellation';

/**
 * The product is partial because a contract whose product is not in the catalogue keeps the one it
 * came with.
 */
type ShownContract = SubscriptionContract & { product?: Partial<ProductRecord> };

/** Gives each contract its product from the catalogue, which also has the colours. */
const withProducts = (contracts: readonly SubscriptionRecord[], products: readonly ProductRecord[]): ShownContract[] =>
  contracts.map((contract) => ({
    ...contract,
    product: products.find(({ id }) => id === contract.product?.id) ?? contract.product,
  }));

/** The colours of the contract's product. */
function gorventLook({ product }: ShownContract): Partial<ContractItemViewProps> {
  const { Colors, Fonts, Dimens } = R;
  // The default background applies when the product has no colour or there is no product at all. A
  // missing `textColor` stays undefined, and then the active colours are left out too, so the card
  // keeps its own. With a `textColor`, the active state swaps the text and background colours.
  const { textColor, backgroundColor = Colors.contractItemBackground } = product ?? {};
  return {
    style: { backgroundColor, borderWidth: 0, width: Dimens.MAX_WIDTH - 16 },
    titleStyle: { fontFamily: Fonts.contractTitle, textDecorationLine: 'none' },
    subStyle: { color: Colors.primary, fontFamily: Fonts.regular },
    textColor,
    ...(textColor && { activeBackgroundColor: textColor, activeTextColor: backgroundColor }),
  };
}

/** The cards that the member pays for, until when, and a button to cancel each. */
export function ContractView({ navigation, route }: StackScreenProps<Routes, 'ContractScreen'>) {
  const dispatch = useAppDispatch();
  // The result of the query is not read here. Contracts already in the store therefore stay on the
  // page while it fetches.
  const query = useMemberQuery({ queryKey: ['contracts'], queryFn: () => dispatch(fetchSubscriptions()) });
  const contracts = useAppSelector(({ subscription }) => subscription.listSubscription);
  const products = useAppSelector(({ subscription }) => subscription.listProduct);
  // The second argument tells whether there are contracts to look at. Without them, `FetchedPlace`
  // below receives the query and stands where the list would be.
  useFailureNotice(query, contracts.length > 0);
  // `useCancellation` calls this before it fetches the list again, so the member leaves the page
  // without waiting for that fetch.
  const { cancel, isCancelling } = useCancellation(() => navigation.popToTop());
  const { Colors, Constants, Dimens, Layout } = R;
  const isGorvent = Layout.contractLayout === 'gorvent';

  const openPolicy = ({ id, subscription }: SubscriptionContract) =>
    navigation.navigate('PolicyView', {
      title: R.I18n.t('contract_title_policy'),
      htmlString: subscription?.cancelPolicy,
      agreeTitle: R.I18n.t('contract_cancel'),
      disagreeTitle: R.I18n.t('contract_disagree_cancel'),
      type: 'contract',
      restrictCancelContract: Constants.restrictCancelContract,
      // The id is bound when the policy opens, so the agreement ends the contract whose card was
      // pressed. `cancel` ignores the call while another cancellation runs. If it fails, the
      // member stays where they are and sees a message.
      argeeCallback: () => void cancel(id),
      disArgeeCallback: () => navigation.popToTop(),
    });
  // The camera parameters are made anew for each press.
  const openCamera = () => navigation.navigate('MemberCardCameraScreen', returningCamera());

  // For the gorvent layout, the avatar's width of `MAX_WIDTH - 16` equals the card width in
  // `gorventLook`, so change both together. In other layouts the last spread is `false`, which
  // adds no props and leaves the card's own look.
  return (
    <Page
      title={route.params?.title ?? R.I18n.t('contract')}
      backgroundColor={isGorvent ? undefined : Colors.contractBackground}
    >
      <ScrollView contentContainerStyle={styles.column}>
        {!Layout.hideSubscriptionAvatar && (
          <AvatarView
            height={120}
            width={Dimens.MAX_WIDTH - (isGorvent ? 16 : 64)}
            avatarOnPress={Constants.allowUploadAvatarAtContract ? openCamera : undefined}
            style={{ marginTop: isGorvent ? 8 : 32 }}
          />
        )}
        {contracts.length > 0 ? (
          <AppText
            style={[styles.caption, { color: Colors.contractTextDescription }]}
            text={R.I18n.t('contract_current_status')}
          />
        ) : (
          <FetchedPlace query={query}>
            <EmptyView icon={R.IconName.ic_contract} text={R.I18n.t('contract_empty_text')} />
          </FetchedPlace>
        )}
        {withProducts(contracts, products).map((contract) => (
          <ContractItemView
            key={contract.id}
            data={contract}
            navigateToPolicy={() => openPolicy(contract)}
            {...(isGorvent && gorventLook(contract))}
          />
        ))}
      </ScrollView>
      <BusyLayer visible={isCancelling} label={R.I18n.t('contract_title_policy')} />
    </Page>
  );
}

/**
 * `flexGrow` stretches the column to the height of the scroll view even when there is little in
 * it, which gives the empty view room. A longer list still scrolls.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', flexGrow: 1, gap: 16, paddingBottom: 16 },
  caption: { fontSize: 12 },
});
