import type { AppStore } from '#/store/store';

import type { MainScreenHandle } from '../gate/shell';

/** What the handlers of links and notifications may use. */
export interface LinkAccess {
  store: AppStore;
  /** The key is any string, because it is also passed to pages, which expect this type. */
  ninjaCallback: (key: string, values?: object) => void;
  /** Opens the check-in page of the tap service. */
  onQuarvel?: () => void;
  mainScreen: () => MainScreenHandle | null | undefined;
  /** Shows or hides the spinner over the app. */
  setBusy: (busy: boolean) => void;
}
