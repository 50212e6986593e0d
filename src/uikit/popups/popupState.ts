import { createListeners } from '#/core/events/listeners';
import type { PopupConfig, PopupInstance } from '#/core/handles/popup';

export interface PopupState {
  isOpen: boolean;
  /** Tells one shown popup from the next. */
  id: number;
  /** Stays after the close, for the closing animation. */
  config: PopupConfig;
  /** An option that keeps the popup open is at work. */
  loading: boolean;
}

/** What the popup shows and whom it tells of its end, apart from how it is drawn. */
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
    // Once the popup is closed on the screen too: the callback may well open the next one.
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
