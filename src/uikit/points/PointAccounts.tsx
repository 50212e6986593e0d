import { createContext, type ReactNode, useContext, useEffect, useLayoutEffect, useSyncExternalStore } from 'react';

import { remindOfReachedRanks } from '#/action/reachedRanks';
import { createListeners } from '#/core/events/listeners';
import { useAppStore } from '#/core/hooks/useAppStore';
import { useIsForeground } from '#/core/hooks/useIsForeground';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import {
  type AccountBinding,
  bindAccounts,
  currentIndexOf,
  hasRisen,
  noAccounts,
} from '#/store/selectors/accountBinding';
import type { PointAccountView } from '#/store/selectors/pointAccount';
import type { RootState } from '#/store/slices/slices';

interface Callbacks {
  /** Called with the public name of the retailer whose account has become the current one. */
  onChangeRetailer?: (name: string) => void;
  /** Called if a balance has risen, or if the number of accounts has changed. */
  onBalanceRise?: () => void;
}

/** The accounts on one screen. It follows the state, and only notifies the screen if something visible changes. */
export class PointAccounts {
  private binding = noAccounts;
  private readonly listeners = createListeners();
  private seen: unknown[] = [];
  callbacks: Callbacks = {};

  constructor(private readonly getState: () => RootState) {
    this.follow();
  }

  readonly get = (): AccountBinding => this.binding;

  readonly subscribe = this.listeners.add;

  /** Takes over changes of the application state. */
  readonly follow = (): void => {
    const { user, gallery } = this.getState();
    // Most state changes do not concern the member.
    if (this.seen[0] === user && this.seen[1] === gallery.listMedia) return;
    this.seen = [user, gallery.listMedia];
    const before = this.binding;
    this.change(bindAccounts(before, user, gallery.listMedia));
    if (before !== noAccounts && hasRisen(before, this.binding)) this.callbacks.onBalanceRise?.();
  };

  /** Makes the account at this position the current one. */
  readonly select = (index: number): void => {
    const record = this.binding.data[index];
    if (record) this.change({ ...this.binding, currentAccountId: record.accountId });
  };

  private change(after: AccountBinding): void {
    const before = this.binding;
    if (after === before) return;
    this.binding = after;
    this.listeners.tell();
    if (after.currentAccountId === before.currentAccountId) return;
    this.callbacks.onChangeRetailer?.(after.data[currentIndexOf(after)]?.retailer.namePublic ?? '');
  }
}

/** Milliseconds until a lost reminder of a reached rank is repeated. */
const REMIND_AGAIN = 10_000;

const PointAccountsContext = createContext<PointAccounts | undefined>(undefined);

/** Binds a screen, such as the point card or the home, to the member's accounts. */
export function PointAccountsProvider({ children, ...callbacks }: Callbacks & { children: ReactNode }) {
  const store = useAppStore();
  const accounts = useLazyRef(() => new PointAccounts(store.getState));
  useLayoutEffect(() => {
    accounts.callbacks = callbacks;
  });
  useEffect(() => {
    const { data } = accounts.get();
    if (data[0]) accounts.callbacks.onChangeRetailer?.(data[0].retailer.namePublic ?? '');
    accounts.follow();
    return store.subscribe(accounts.follow);
  }, [accounts, store]);
  const isForeground = useIsForeground();
  useEffect(() => {
    if (!isForeground) return undefined;
    let isLost = false;
    const remind = async () => {
      isLost = false;
      isLost = !(await remindOfReachedRanks(accounts.get().data));
    };
    void remind();
    const timer = setInterval(() => isLost && void remind(), REMIND_AGAIN);
    const stop = accounts.subscribe(() => void remind());
    return () => {
      clearInterval(timer);
      stop();
    };
  }, [accounts, isForeground]);
  return <PointAccountsContext value={accounts}>{children}</PointAccountsContext>;
}

export function usePointAccounts(): PointAccounts {
  const accounts = useContext(PointAccountsContext);
  if (!accounts) throw new Error('Only within PointAccountsProvider');
  return accounts;
}

/**
 * Selects a value of the account that the member is looking at. Visitors have no account. Select texts and numbers: a
 * new object would render the component again at every change of the accounts.
 */
export function useCurrentAccount<Value>(select: (account: PointAccountView | undefined) => Value): Value {
  const accounts = usePointAccounts();
  return useSyncExternalStore(accounts.subscribe, () => {
    const binding = accounts.get();
    return select(binding.data[currentIndexOf(binding)]);
  });
}

export const useAccountBinding = (): AccountBinding => {
  const accounts = usePointAccounts();
  return useSyncExternalStore(accounts.subscribe, accounts.get);
};
