export interface LocalNotification {
  id?: string;
  title: string;
  body: string;
  /** Address of a picture; shown where the system can (iOS), and if it comes in time. */
  image?: string;
  /** Colour of the small icon (Android). */
  color?: string;
  channelId?: string;
  data?: { [key: string]: string };
  /** Shown at this time (milliseconds since 1970) instead of now. */
  at?: number;
}
export interface LocalNotifications {
  createChannel(channel: { id: string; name: string; description?: string }): Promise<void>;
  show(notification: LocalNotification): Promise<string>;
  /** Takes it off the list of shown notifications, or off the schedule when its time has not come. */
  cancel(id: string): Promise<void>;
  /** Empties the list of shown notifications; scheduled ones stay. */
  dismissAll(): Promise<void>;
  onTapped(listener: (notification: LocalNotification) => void): () => void;
  /** The notification whose tap started the app, once. */
  initialTapped(): Promise<LocalNotification | null>;
  setBadge(count: number): Promise<void>;
  getBadge(): Promise<number>;
}
