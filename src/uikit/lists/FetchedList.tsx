import { NavigationContext } from '@react-navigation/native';
import { type ReactElement, useCallback, useContext, useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet } from 'react-native';

import { ErrorMessageFactory } from '#/core/errorMessageFactory';
import { Failure } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import { FailedView } from '#/uikit/page/FailedView';
import { Spinner } from '#/uikit/progress/Spinner';

import { LongList, type LongListProps } from './LongList';

/** How a fetch goes, as `useMemberQuery` and `useAppQuery` tell it. */
export interface Fetch {
  error: Error | null;
  errorUpdatedAt: number;
  isFetching: boolean;
  /** The first answer is on its way. */
  isLoading: boolean;
  /** Waits for a connection. */
  isPaused: boolean;
  refetch: (options?: { cancelRefetch?: boolean }) => Promise<unknown>;
}

/** For rows that need no fetch, such as those of examples. */
export const fetched: Fetch = {
  ...{ error: null, errorUpdatedAt: 0, isFetching: false, isLoading: false, isPaused: false },
  refetch: () => Promise.resolve(),
};

/** Nothing has failed where an action lacks what it needs, such as an account, or the same is on its way already. */
const isNoNews = (error: Error): boolean =>
  (error instanceof Failure && error.kind === 'unexpected') || error.message === 'DUPLICATE_REQUEST';

/** The key of the text for members. */
const reasonOf = ({ error }: Fetch): LocaleKey | undefined =>
  error && !isNoNews(error) ? (ErrorMessageFactory.get(error, false) as LocaleKey) : undefined;

interface FetchedPlaceProps {
  query: Fetch;
  /** For a place of one or two lines. */
  isLow?: boolean;
  /** Tell that there is none. */
  children?: ReactElement;
}

/** Stands where there is nothing to show: it is on its way, or could not be had, which says why and tries again. */
export function FetchedPlace({ query, isLow, children }: FetchedPlaceProps) {
  const { isLoading, isPaused, refetch } = query;
  const retry = useCallback(() => void refetch({ cancelRefetch: false }), [refetch]);
  const reason = reasonOf(query);
  if (isLoading) return <Spinner style={styles.fill} />;
  if (!reason && !isPaused) return children;
  return <FailedView text={R.I18n.t(reason ?? 'error_no_internet_connection')} onRetry={retry} isLow={isLow} />;
}

/** Tells the reason each time that the fetch fails, unless another page is in front. */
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

/** Whoever sees older rows hears in passing that there are no newer ones. Without a connection the page says so. */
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
 * The list for what comes from the platform. Its rows may be older than the last fetch, and stay when one fails. Pulling
 * it down fetches; `onRefresh` hears of that.
 */
export function FetchedList<Row, Section = unknown>({ query, ...list }: FetchedListProps<Row, Section>) {
  const { rows, sections, empty, onRefresh } = list as LongListProps<Row, Section>;
  const hasRows = (rows ?? sections).length > 0;
  const isConnected = useAppSelector(({ connection }) => connection.isConnected);
  useFailureNotice(query, hasRows);
  const pull = () => {
    onRefresh?.();
    if (isConnected) void query.refetch({ cancelRefetch: false });
    else Toast.show({ message: R.I18n.t('error_no_internet_connection') });
  };
  return (
    <LongList
      {...(list as LongListProps<Row, Section>)}
      empty={<FetchedPlace query={query}>{empty}</FetchedPlace>}
      refreshing={query.isFetching && (hasRows || !query.isLoading)}
      onRefresh={pull}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
