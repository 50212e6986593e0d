import { NavigationContext } from '@react-navigation/native';
import { type ReactElement, useCallback, useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useConnectionCheck } from '#/core/connectionCheck';
import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Failure } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { useEffectEvent } from '#/platform/useEffectEvent';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { FailedView } from '#/uikit/page/FailedView';
import { Spinner } from '#/uikit/progress/Spinner';

import { LongList, type LongListProps } from './LongList';

/** The state of a fetch, as `useMemberQuery` and `useAppQuery` return it. */
export interface Fetch {
  error: Error | null;
  errorUpdatedAt: number;
  isFetching: boolean;
  /** The first fetch is running. */
  isLoading: boolean;
  /** Waits for a connection. */
  isPaused: boolean;
  refetch: (options?: { cancelRefetch?: boolean }) => Promise<unknown>;
}

/** For rows that need no fetch, such as examples. */
export const fetched: Fetch = {
  error: null,
  errorUpdatedAt: 0,
  isFetching: false,
  isLoading: false,
  isPaused: false,
  refetch: () => Promise.resolve(),
};

/** An action that lacks what it needs, such as an account, or repeats a running request: neither is a failure. */
const isHarmless = (error: Error): boolean =>
  (error instanceof Failure && error.kind === 'unexpected') || error.message === 'DUPLICATE_REQUEST';

/** Key of the text that tells members why the fetch failed. */
const reasonOf = ({ error }: Fetch): LocaleKey | undefined =>
  error && !isHarmless(error) ? (ErrorMessageFactory.get(error, false) as LocaleKey) : undefined;

interface FetchedPlaceProps {
  query: Fetch;
  /** For a place that is only one or two lines high. */
  isLow?: boolean;
  /** Shown if the fetch found nothing. */
  children?: ReactElement;
}

/** Shown where there are no rows: a spinner during the fetch, and after a failure its reason with a retry button. */
export function FetchedPlace({ query, isLow, children }: FetchedPlaceProps) {
  const { isLoading, isPaused, refetch } = query;
  const retry = useCallback(() => void refetch({ cancelRefetch: false }), [refetch]);
  const reason = reasonOf(query);
  if (isLoading) return <Spinner style={styles.fill} />;
  if (!reason && !isPaused) return children;
  return <FailedView text={R.I18n.t(reason ?? 'error_no_internet_connection')} onRetry={retry} isLow={isLow} />;
}

/** Calls `tell` with the reason each time the fetch fails, unless another page is in front. */
export function useFailure(query: Fetch, tell: (reason: LocaleKey) => void): void {
  const { errorUpdatedAt } = query;
  const reason = reasonOf(query);
  const told = useRef(errorUpdatedAt);
  const page = useContext(NavigationContext);
  const onFailure = useEffectEvent(tell);
  useEffect(() => {
    if (told.current === errorUpdatedAt) return;
    told.current = errorUpdatedAt;
    if (reason && page?.isFocused() !== false) onFailure(reason);
  }, [errorUpdatedAt, reason, page]);
}

/**
 * Shows a toast if a fetch fails while older rows are shown. A missing connection is already reported by the page. An open
 * toast stays: it may say how a booking went.
 */
export function useFailureNotice(query: Fetch, hasRows: boolean): void {
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useFailure(query, (reason) => {
    if (hasRows && isConnected) Toast.show({ message: R.I18n.t(reason) });
  });
}

export type FetchedListProps<Row, Section = unknown> = Omit<LongListProps<Row, Section>, 'refreshing'> & {
  /** The fetch that brings the rows. */
  query: Fetch;
};

/**
 * The list for rows from the platform. Older rows stay if a fetch fails. Pulling the list down fetches again, and also
 * calls `onRefresh`.
 */
export function FetchedList<Row, Section = unknown>({ query, ...list }: FetchedListProps<Row, Section>) {
  const { rows, sections, empty, onRefresh } = list as LongListProps<Row, Section>;
  const hasRows = (rows ?? sections).length > 0;
  const checkConnection = useConnectionCheck();
  useFailureNotice(query, hasRows);
  const [isPulled, setPulled] = useState(false);
  const pull = () => {
    onRefresh?.();
    if (!checkConnection()) return;
    setPulled(true);
    void query.refetch({ cancelRefetch: false }).finally(() => setPulled(false));
  };
  return (
    <LongList
      {...(list as LongListProps<Row, Section>)}
      empty={<FetchedPlace query={query}>{empty}</FetchedPlace>}
      // The spinner would cover the first row, so members only see it over rows if they have asked for new ones.
      refreshing={query.isFetching && (hasRows ? isPulled : !query.isLoading)}
      onRefresh={pull}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
