import { fetchMessageHeaders, getMessageById } from '#/action/inbox/inboxActions';
import { Popup } from '#/core/handles/popup';
import { Database } from '#/database/Database';
import { ActionOnMessageAction } from '#/store/actionTypes';
import { noteMember } from '#/store/signedInMember';
import type { StoreAccess } from '#/store/thunk';
import { whenUncovered } from '#/uikit/popups/Layer';

/**
 * Shows the newest message in a popup after the start, if it is unread. It never covers a card that the member may be
 * showing at the till.
 */
export async function showNewestMessage({ dispatch, getState }: StoreAccess): Promise<void> {
  const { user, inbox } = getState();
  const { isLoggedIn, sessionId = '', person, inboxId = '' } = user;
  if (!isLoggedIn) return;
  const isSameMember = noteMember();
  // If a fetch fails, the stored messages are enough. The actions log their failures.
  await dispatch(fetchMessageHeaders(sessionId, person?.inboxId ?? '', inbox.lastFetchInboxTime)).catch(
    () => undefined,
  );
  const newest = Database.getNewestMessage();
  if (!newest) return;
  const { id } = newest;
  const fetch = (isRead: boolean) => dispatch(getMessageById(sessionId, inboxId, id, isRead)).catch(() => undefined);
  // Not marked as read yet, because the popup may never be shown.
  const mailContent = (await Database.getMessageBody(id)) ?? (await fetch(false))?.data.message?.mailContent;

  await whenUncovered();
  const message = isSameMember() && Database.getMessageById(id);
  if (!message || !mailContent || message.readMarkLocal) return;
  const { fromId, subject, receivedTime, readMark } = message;
  const content = { fromId, subject, receivedTime, mailContent };
  if (!Popup.show({ type: 'web', message: content, backdropEnabled: true })) return;
  dispatch(ActionOnMessageAction.of({ id, perform: 'READ' }));
  if (!readMark) await fetch(true);
}
