import type { HtmlViewProps } from '#/platform/htmlView.types';

export interface PopupOption {
  text: string;
  style?: 'cancel';
  /** Runs once the popup has closed. With `showloading` it runs at once, while the popup stays open. */
  onPress?: () => void;
  /** Keeps the popup open with a spinner until `Popup.hide` or the next popup. */
  showloading?: boolean;
  testID?: string;
}

/** What the popup shows of a message from the inbox. */
export interface PopupMessage {
  fromId: string;
  subject: string;
  /** Seconds since 1970 UTC. */
  receivedTime: number;
  /** HTML. */
  mailContent: string;
}

export interface PopupBehaviour {
  /** A touch beside the popup closes it. */
  backdropEnabled?: boolean;
  /** Called when the back button is pressed. The popup then does not close by itself. */
  onBackPress?: () => void;
  /** Called when the popup closes without one of its buttons, also when another takes its place. */
  _onDismiss?: () => void;
}

export interface AlertPopup extends PopupBehaviour {
  type?: undefined;
  title?: string;
  message?: string;
  options?: readonly PopupOption[];
}

export interface MessagePopup extends PopupBehaviour {
  type: 'web';
  message: PopupMessage;
  /** These override the popup's own settings for the message's body. */
  otherWebProps?: Partial<Pick<HtmlViewProps, 'onLink' | 'scrollEnabled' | 'testID'>>;
}

export type PopupConfig = AlertPopup | MessagePopup;

export interface PopupInstance {
  readonly isOpen: boolean;
  /** Resolves when this popup closes or another takes its place. */
  show(config?: PopupConfig): Promise<void>;
  /** The callback runs after the popup has closed, in place of `_onDismiss`. */
  hide(callback?: () => void): void;
}

let instance: PopupInstance | undefined;
/** Resolves when the popup that was shown last has closed. */
let lastShown: Promise<void> | undefined;

/** The app's only popup registers itself here while it is mounted. The returned function removes it. */
export function registerPopup(popup: PopupInstance): () => void {
  instance = popup;
  return () => {
    if (instance === popup) instance = undefined;
  };
}

/** The app's only popup, for code outside of components. Nothing happens while no popup is mounted. */
export const Popup = {
  /** Returns whether a popup was mounted to show this. */
  show(config?: PopupConfig): boolean {
    lastShown = instance?.show(config);
    return instance !== undefined;
  },

  /** Resolves when this popup closes or another takes its place, or at once if no popup is mounted. */
  async showPopup(config?: PopupConfig): Promise<void> {
    await (lastShown = instance?.show(config));
  },

  hide(): void {
    instance?.hide();
  },

  isOpen: (): boolean => instance?.isOpen ?? false,

  /** Resolves once no popup is open. */
  async whenClosed(): Promise<void> {
    while (Popup.isOpen()) await lastShown;
  },
};
