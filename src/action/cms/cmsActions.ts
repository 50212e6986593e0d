import { anyStatus, api } from '#/core/api/api';
import type { CmsStatistics } from '#/core/api/types/cms';
import type { AccountIdResponse } from '#/core/api/types/registration';
import { Failure, isRefusal, unlessRefused } from '#/core/failure';
import { getLogger, isLoggable } from '#/core/log/AppLogger';
import type { CmsExternal } from '#/database/records/cmsExternal';
import { R } from '#/resource/registry';
import { SaveCMSContentAction, SaveCMSExternalAction } from '#/store/actionTypes';
import type { Thunk } from '#/store/dispatch';
import { accountOfRetailer, entryOf, firstRetailerId } from '#/store/selectors/membership';
import type { RootState } from '#/store/slices/slices';
import { appAction, required } from '#/store/thunk';

import { CmsLinker } from './cmsLinker';

interface ContentTarget {
  retailerId: string;
  accountId?: string;
}

function targetsOf({ store, user }: RootState, given: Partial<ContentTarget> = {}): ContentTarget[] {
  const targets = store.retailers.map(({ id }) => ({
    retailerId: id,
    accountId: accountOfRetailer(user.accounts, id)?.id,
  }));
  if (targets.length > 0) return targets;
  const { retailerId, accountId } = given;
  if (!retailerId) throw new Failure('unexpected', 'Not found retailer');
  return [{ retailerId, accountId }];
}

const contentAction = (needsAll: boolean) =>
  appAction(
    'fetchCMSContent',
    async (
      { dispatch, getState },
      sectionKeys: string | readonly string[],
      statistics: CmsStatistics | null = { hitType: 'POS_MODE' },
      target?: Partial<ContentTarget>,
    ) => {
      const keys = [sectionKeys].flat().filter((key) => key !== '');
      const requests = targetsOf(getState(), target).flatMap((each) =>
        keys.map((sectionKey) => ({ ...each, sectionKey })),
      );
      const refusals: Failure[] = [];
      const answers = await Promise.all(
        requests.map(async ({ retailerId, accountId, sectionKey }) => {
          const includeStats = statistics ? { accountId, ...statistics } : undefined;
          const request = api.getCMSContent(retailerId, sectionKey, includeStats);
          const items = await request.catch((error: unknown) => {
            if (!isRefusal(error)) throw error;
            refusals.push(error);
            return undefined;
          });
          return { retailerId, sectionKey, items };
        }),
      );
      const isKept = (retailerId: string | undefined, sectionKey: string) =>
        !keys.includes(sectionKey) ||
        answers.some((answer) => !answer.items && answer.retailerId === retailerId && answer.sectionKey === sectionKey);
      const kept = getState().cms.data.filter((item) => item.sectionKey && isKept(item.retailerId, item.sectionKey));
      const news = answers.flatMap(({ items = [], ...origin }) =>
        [...items]
          .sort((a, b) => (a.priority ?? Infinity) - (b.priority ?? Infinity) || 0)
          .map((item) => ({ ...item, ...origin })),
      );
      const action = SaveCMSContentAction.of({ data: [...kept, ...news] });
      if (!needsAll || !refusals[0]) return action;
      dispatch(action);
      throw refusals[0];
    },
  );

/**
 * Fetches the content of one or several sections for every retailer, sorted by priority within each section. Stored
 * content stays for all other sections, and for those that the platform refuses. `target` is used only while no
 * retailer is known. If `statistics` is null, none are sent.
 */
export const fetchCMSContent = contentAction(false);

/** The same for screens that show the content: if the platform refuses a section, it throws after the others are saved. */
export const fetchCMSContentOrThrow = contentAction(true);

const fetchExternals = appAction(
  'fetchCMSExternalsFromConfigs',
  async ({ getState }, configs: readonly CmsExternal['config'][]) => {
    const retailerId = firstRetailerId(getState()) ?? '';
    const entries = await Promise.all(
      configs.map(async (config) => {
        const items = await unlessRefused(api.getCMSContent(retailerId, config.key));
        const first = items?.[0];
        if (isLoggable('action/cms')) getLogger('action/cms').debug('fetched', config.key, '-', first);
        const external = items ? first && { cms: first, config } : getState().cms.externals[config.key];
        return external ? [[config.key, external] as const] : [];
      }),
    );
    return SaveCMSExternalAction.of({ externals: Object.fromEntries(entries.flat()) });
  },
);

/** Fetches the content that replaces links of the edition, and writes its URLs into `R`. */
export const fetchCMSExternalsFromConfigs =
  (configs: readonly CmsExternal['config'][]): Thunk<Promise<{ [key: string]: CmsExternal }>> =>
  async (dispatch) => {
    const { data } = await dispatch(fetchExternals(configs));
    CmsLinker.applyLocalToResource(R);
    return data.externals;
  };

/** Books the use of a piece of content. Does not throw for a refusal: check the reply. */
export const createCMSTransaction =
  (contentId: string): Thunk<Promise<AccountIdResponse>> =>
  async (_dispatch, getState) => {
    const { account, retailer } = required(entryOf(getState()), 'ACCOUNT_NOT_FOUND');
    return anyStatus.createTransaction({
      retailerId: retailer.id,
      accountId: account.id,
      posModeForOperationType: 'CMS',
      posModeQuery: [{ name: 'contentId', value: contentId }],
    });
  };
