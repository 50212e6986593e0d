export interface PushMessage {
  messageId?: string;
  notification?: { title?: string; body?: string; image?: string };
  data?: { [key: string]: string };
}
export type PushPermission = 'not-determined' | 'authorized' | 'denied';
export interface Push {
  permission(): Promise<PushPermission>;
  requestPermission(): Promise<PushPermission>;
  getToken(): Promise<string>;
  onTokenRefresh(listener: (token: string) => void): () => void;
  /** Messages that arrive while the app is in front. */
  onMessage(listener: (message: PushMessage) => void): () => void;
  /** A tap on a message that the system showed while the app ran in the background. */
  onOpened(listener: (message: PushMessage) => void): () => void;
  /** The message whose tap started the app. Only the first call returns it. */
  initialMessage(): Promise<PushMessage | null>;
}
