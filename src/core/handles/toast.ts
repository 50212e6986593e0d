export interface ToastContent {
  /** Anything: its text is shown. */
  message: unknown;
  /** Off keeps the toast until `Toast.hide`. */
  autoHide?: boolean;
  backgroundColor?: string;
}

export interface ToastInstance {
  show(content: ToastContent): void;
  hide(): void;
}

let instance: ToastInstance | undefined;

/** The app's one toast puts itself here while it is mounted; the returned function takes it away. */
export function registerToast(toast: ToastInstance): () => void {
  instance = toast;
  return () => {
    if (instance === toast) instance = undefined;
  };
}

/** The app's one toast, for code without a screen. Nothing happens while none is mounted. */
export const Toast = {
  /** Dropped while another toast is up. */
  show(content: ToastContent): void {
    instance?.show(content);
  },

  hide(): void {
    instance?.hide();
  },
};
