/** Resolves with the action that stores the avatar, or with nothing; never fails. */
export type FetchAvatar = (mediaId: string | undefined) => Promise<object | undefined>;

let fetchRegistered: FetchAvatar | undefined;

export function registerFetchAvatar(fetchAvatar: FetchAvatar): void {
  fetchRegistered = fetchAvatar;
}

export const fetchAvatar: FetchAvatar = async (mediaId) => fetchRegistered?.(mediaId);
