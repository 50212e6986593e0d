import type { AppStore } from '#/store/store';

import type { MainScreenHandle } from '../gate/shell';

/** What the handlers of links and notifications may use. */
export interface LinkAccess {
  store: AppStore;
  /** Opens the check-in page of the tap service. */
  onQuarvel?: () => void;
  mainScreen: () => MainScreenHandle | null | undefined;
  /** Shows or hides the spinner over the app. */
  setBusy: (busy: boolean) => void;
}
