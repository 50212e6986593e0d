export interface LocalNotification {
  id?: string;
  title: string;
  body: string;
  /** Address of a picture. Only iOS shows it, and only if it loads in time. */
  image?: string;
  /** Colour of the small icon (Android). */
  color?: string;
  channelId?: string;
  data?: { [key: string]: string };
  /** When to show it, in milliseconds since 1970. By default it is shown at once. */
  at?: number;
}
export interface LocalNotifications {
  createChannel(channel: { id: string; name: string; description?: string }): Promise<void>;
  show(notification: LocalNotification): Promise<string>;
  /** Removes a notification that is shown or still scheduled. */
  cancel(id: string): Promise<void>;
  /** Removes all shown notifications. Scheduled ones stay. */
  dismissAll(): Promise<void>;
  onTapped(listener: (notification: LocalNotification) => void): () => void;
  /** The notification whose tap started the app. Only the first call returns it. */
  initialTapped(): Promise<LocalNotification | null>;
  setBadge(count: number): Promise<void>;
  getBadge(): Promise<number>;
}
