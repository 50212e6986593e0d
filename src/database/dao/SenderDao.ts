/*
 * Looks up senders by id and saves them, turning a failed save into a false result.
 */
import { type RecordFor } from '../entityDatabase';
import { LocalDatabase } from '../LocalDatabase';
import type { SenderRow } from '../records/inbox';
import { succeeds } from './succeeds';

export const SenderDao = {
  getSenderByFromId: (fromId: string) => LocalDatabase.find('Sender', fromId),

  updateSender: (sender?: RecordFor<SenderRow>): boolean =>
    sender !== undefined && succeeds(() => LocalDatabase.save('Sender', sender)),

  /** A sender that cannot be saved does not stop the others. */
  updateSenders(senders: readonly RecordFor<SenderRow>[] = []): void {
    // One transaction for the whole list. It still commits after a bad record because updateSender
    // catches that error itself.
    LocalDatabase.write(() => senders.forEach(SenderDao.updateSender));
  },
};
