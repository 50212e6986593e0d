import { type RecordFor } from '../entityDatabase';
import { LocalDatabase } from '../LocalDatabase';
import type { SenderRow } from '../records/inbox';
import { succeeds } from './succeeds';

export const SenderDao = {
  getSenderByFromId: (fromId: string) => LocalDatabase.find('Sender', fromId),

  updateSender: (sender?: RecordFor<SenderRow>): boolean =>
    sender !== undefined && succeeds(() => LocalDatabase.save('Sender', sender)),

  /** One that cannot be saved does not keep the others out. */
  updateSenders(senders: readonly RecordFor<SenderRow>[] = []): void {
    LocalDatabase.write(() => senders.forEach(SenderDao.updateSender));
  },
};
