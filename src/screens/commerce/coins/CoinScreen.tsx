/*
 * Holds the stack with the list of offers and the page for a free amount, and gives both the same
 * terms, offers and pay function. The terms combine the earning rate of the account with the
 * amounts in the user state. Once useCharge reports a deposit, a card with the granted coins
 * covers the pages, and closing it leaves the screen.
 */
import type { StackScreenProps } from '@react-navigation/stack';

import { all } from '#/app/gate/feature';
import { type Screens, ScreenStack } from '#/app/gate/ScreenStack';
import type { Product } from '#/core/api/types/shopping';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { NavigationService } from '#/core/navigation/NavigationService';
import type { Routes } from '#/core/navigation/routes';
import { shallowEqual } from '#/core/utils/comparison';
import { R } from '#/resource/registry';
import { currentOrFirstAccount } from '#/store/selectors/membership';
import { earningOf } from '#/store/selectors/pointAccount';
import type { RootState } from '#/store/slices/slices';
import { Page } from '#/uikit/page/Page';

import { BusyLayer } from '../BusyLayer';
import { type ChargeTerms, grantedCoins } from './charge';
import { ChargedCard } from './ChargedCard';
import { useCharge } from './useCharge';
import { useOffers } from './useOffers';

export interface CoinProps {
  terms: ChargeTerms;
  offers: ReturnType<typeof useOffers>;
  /**
   * Takes a count of the product, not an amount of money.
   */
  pay: (product: Product, quantity: number) => void;
}

const screens: Screens<CoinProps> = { CoinList: { passes: all }, CoinInput: { passes: all } };

/** What the member's account gets for money. */
function earningSelector({ user }: Pick<RootState, 'user'>) {
  const entry = currentOrFirstAccount({ user });
  // A member without an account gets a rate of 0, so the pages can still be drawn.
  return entry ? earningOf(entry.retailer) : { rate: 0, rateUnit: '' };
}

/** The member buys coins. */
export function CoinScreen({ navigation }: StackScreenProps<Routes, 'CoinScreen'>) {
  // The fallback is a new object on each call, so the fields are compared instead of the
  // reference, which avoids needless renders.
  const { rate, rateUnit } = useAppSelector(earningSelector, shallowEqual);
  const remaining = useAppSelector(({ user }) => user.remainingTransactionsPaymentAmount);
  const charged = useAppSelector(({ user }) => user.accumulatedTransactionsPaymentAmount);
  const offers = useOffers();
  const { pay, deposit, isChecking } = useCharge();
  // A rate that is not a number becomes 0. The maximum is what is left plus what was charged:
  // 30,000 and 20,000 give 50,000.
  const terms = { rate: Number(rate) || 0, currencyName: rateUnit, remaining, maximum: remaining + charged };
  return (
    <Page title={R.I18n.t('coin_title')} onBack={NavigationService.goBack} backgroundColor={R.Colors.coinBackground}>
      <ScreenStack
        screens={screens}
        screenProps={{ terms, offers, pay }}
        options={{ cardStyle: { backgroundColor: R.Colors.coinBackground } }}
      />
      <BusyLayer visible={isChecking} label={R.I18n.t('coin_title')} />
      {deposit !== undefined && <ChargedCard coins={grantedCoins(deposit, terms)} onClose={navigation.goBack} />}
    </Page>
  );
}
