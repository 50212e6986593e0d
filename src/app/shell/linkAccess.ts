import type { MainScreenHandle } from '#/app/gate/shell';
import type { AppStore } from '#/store/store';

/** What the handlers of links and notifications may use. */
export interface LinkAccess {
  store: AppStore;
  /** Opens the check-in page of the tap service. */
  onQuarvel?: () => void;
  mainScreen: () => MainScreenHandle | null | undefined;
  /** Shows or hides the spinner over the app. */
  setBusy: (busy: boolean) => void;
}
