import type { AppStore } from '#/store/store';

import type { MainScreenHandle } from '../gate/shell';

/** What the links of one host may use. Everything is read when a link arrives. */
export interface LinkAccess {
  store: AppStore;
  /** Given to the pages, whose parameters take any text as the key. */
  ninjaCallback: (key: string, values?: object) => void;
  /** Opens the check-in page of the tap service. */
  onQuarvel?: () => void;
  mainScreen: () => MainScreenHandle | null | undefined;
  /** A transaction runs, or has ended. */
  setBusy: (busy: boolean) => void;
}
