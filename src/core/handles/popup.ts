import type { HtmlViewProps } from '#/platform/htmlView.types';

export interface PopupOption {
  text: string;
  style?: 'cancel';
  /** Runs once the popup has closed; with `showloading` at once, while the popup stays. */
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
  /** Takes the place of closing when the back button is pressed. */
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
  /** Over the popup's own settings of the message's body. */
  otherWebProps?: Partial<Pick<HtmlViewProps, 'onLink' | 'scrollEnabled' | 'testID'>>;
}

export type PopupConfig = AlertPopup | MessagePopup;

export interface PopupInstance {
  readonly isOpen: boolean;
  /** Resolves when this popup closes or another takes its place. */
  show(config?: PopupConfig): Promise<void>;
  /** The callback runs after the close in place of `_onDismiss`. */
  hide(callback?: () => void): void;
}

let instance: PopupInstance | undefined;
/** Ends with the popup that was shown last. */
let lastShown: Promise<void> | undefined;

/** The app's one popup puts itself here while it is mounted; the returned function takes it away. */
export function registerPopup(popup: PopupInstance): () => void {
  instance = popup;
  return () => {
    if (instance === popup) instance = undefined;
  };
}

/** The app's one popup, for code without a screen. Nothing happens while none is mounted. */
export const Popup = {
  /** Answers whether there was a popup to show it. */
  show(config?: PopupConfig): boolean {
    lastShown = instance?.show(config);
    return instance !== undefined;
  },

  /** Resolves when this popup closes or another takes its place, at once when there is none. */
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
