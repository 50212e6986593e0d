import type { EntityFile, EntityFileContent } from '#/platform/entityFile.types';

import type { TableName } from './tableRows';

/**
 * The tables whose rows are deleted from a file of an older version. All other rows stay, with defaults for new fields.
 * The next fetch brings the coupons back.
 */
export function outdatedTables(version: number): TableName[] {
  // Version 14 kept the times of coupons as the phone's own: right in Japan, and wrong by hours abroad.
  const isAbroad = new Date().getTimezoneOffset() !== -9 * 60;
  return version < 14 || (version === 14 && isAbroad) ? ['CouponClaims', 'CouponHistory', 'Coupon'] : [];
}

/**
 * Older files have the bodies of messages in their rows. This moves them to the texts. The rows lose them once they are
 * written there, so if the app is killed halfway, the next start moves the rest.
 */
export async function moveBodies(file: EntityFile, { version, tables, texts }: EntityFileContent): Promise<void> {
  for (const { key, row } of tables['Message'] ?? []) {
    const withBody = (row['rows'] as { id: string; mailContent?: string }[]).filter(({ mailContent }) => mailContent);
    for (const message of withBody) {
      await file.writeText(message.id, message.mailContent!);
      texts.push(message.id);
      delete message.mailContent;
    }
    if (withBody.length > 0) await file.commit([{ table: 'Message', key, row }], version);
  }
}
