import { createListeners } from '#/core/events/listeners';
import type { PopupConfig, PopupInstance } from '#/core/handles/popup';

export interface PopupState {
  isOpen: boolean;
  /** Each popup that is shown has a new one. */
  id: number;
  /** Stays after closing, for the closing animation. */
  config: PopupConfig;
  /** An option was pressed that keeps the popup open, and its work still runs. */
  loading: boolean;
}

/** The popup's state without its look: what it shows, and whom it notifies when it ends. */
export class PopupController implements PopupInstance {
  private state: PopupState = { isOpen: false, id: 0, config: {}, loading: false };
  private readonly listeners = createListeners();
  private settle: () => void = () => undefined;

  readonly getState = (): PopupState => this.state;

  readonly subscribe = this.listeners.add;

  get isOpen(): boolean {
    return this.state.isOpen;
  }

  show(config: PopupConfig = {}): Promise<void> {
    const { state: replaced, settle } = this;
    const closed = new Promise<void>((resolve) => {
      this.settle = resolve;
    });
    this.change({ isOpen: true, id: replaced.id + 1, config, loading: false });
    if (replaced.isOpen) {
      settle();
      replaced.config._onDismiss?.();
    }
    return closed;
  }

  hide(callback?: () => void): void {
    const { isOpen, config } = this.state;
    if (!isOpen) return;
    const { settle } = this;
    this.change({ isOpen: false });
    // Waits until the popup has also closed on the screen, because the callback may open the next one.
    queueMicrotask(() => {
      settle();
      (callback ?? config._onDismiss)?.();
    });
  }

  startLoading(): void {
    this.change({ loading: true });
  }

  private change(changes: Partial<PopupState>): void {
    this.state = { ...this.state, ...changes };
    this.listeners.tell();
  }
}
