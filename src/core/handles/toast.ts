import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

import { ErrorMessageFactory } from '../errorMessageFactory';

export interface ToastContent {
  /** Any value. It is shown as text. */
  message: unknown;
  /** False keeps the toast open until `Toast.hide`. */
  autoHide?: boolean;
  backgroundColor?: string;
}

export interface ToastInstance {
  show(content: ToastContent): void;
  hide(): void;
}

let instance: ToastInstance | undefined;

/** The app's only toast registers itself here while it is mounted. The returned function removes it. */
export function registerToast(toast: ToastInstance): () => void {
  instance = toast;
  return () => {
    if (instance === toast) instance = undefined;
  };
}

/** The app's only toast, for code outside of components. Nothing happens while no toast is mounted. */
export const Toast = {
  /** Ignored while another toast is open. */
  show(content: ToastContent): void {
    instance?.show(content);
  },

  /** Answers what the member has just done, so it takes the place of an open toast. */
  say(message: string, backgroundColor?: string): void {
    Toast.hide();
    Toast.show({ message, backgroundColor });
  },

  /** Says the text of a locale key. */
  tell(key: LocaleKey, values?: Readonly<Record<string, string | number>>): void {
    Toast.say(R.I18n.t(key, values));
  },

  /** Says what went wrong, in words for the member. */
  tellFailure(error: unknown): void {
    Toast.say(ErrorMessageFactory.get(error));
  },

  hide(): void {
    instance?.hide();
  },
};
