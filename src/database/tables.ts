/*
 * Describes the tables as data: which field identifies a row and how each field is read.
 * `RowStore` walks this description to build, save and load rows. It turns `link` and `links` into
 * rows of other tables and keeps `part` and `parts` inside the row itself. `blankRows` is computed
 * from `tables` when the module loads, so it has to come after it. Each new row starts as a copy
 * of its blank row, and a field that is undefined there is required. Values equal to the blank
 * ones are left out of the file, so a changed default also changes how rows already stored are
 * read.
 */
import { type AnyFields, blankOf, date, decimal, type Fields, flag, integer, requiredText, text } from './fields';
import type { TableName, Tables } from './tableRows';

/**
 * With a key, `RowStore.save` looks for the row with the same key and changes just the fields that
 * differ. Saving a Tier with id 'a' and name 'Gold', then one with id 'a' and name 'Silver',
 * leaves one row named 'Silver'. Two equal PointHistory records give two rows, because that table
 * has no key. A table that others link to must have a key: the file stores a linked row as its
 * key, and loading finds the row again by that key. For the same reason, a changed key field would
 * break the links in files already written.
 */
export interface Table<Row> {
  /** The field that identifies a row. Without one, every record becomes a new row. */
  key?: keyof Row & string;
  /**
   * A record's field that isn't named here is ignored on reading and is not written to the file. A
   * record given for a `link` is saved in its own table, while a text is looked up there as a key.
   * An unknown key gives null for `link` and drops out of `links`: rewards given as ['r1', 'r2']
   * become a list of one row if just 'r1' exists. For a `part`, anything but an object gives null.
   * Fields inside a `part` or `parts` can't be links, since only those with a `read` function are
   * filled from the record.
   */
  fields: Fields<Row>;
}

/** A new version needs a line in `outdatedTables` only if rows of older versions must be deleted. */
export const schemaVersion = 15;

/** The rows of a file are read in this order, so a table must come after the tables that it links to. */
export const tables: { [Name in TableName]: Table<Tables[Name]> } = {
  Tier: {
    key: 'id',
    fields: {
      id: requiredText,
      relativeOrder: integer,
      name: text(),
      status: text(),
      iconURL: text(),
      internalName: text(),
    },
  },
  Category: {
    key: 'id',
    fields: { id: text(), code: text(), name: text(), description: text(), priority: integer },
  },
  Store: {
    key: 'id',
    fields: {
      id: requiredText,
      visited: flag,
      newsletterSubscription: flag,
      type: text(),
      hexColor: text(),
      fromName: text(),
      namePublic: text(),
      websiteUrl: text(),
      tierInfoUrl: text(),
      introduction: text(),
      mapX: text(),
      mapY: text(),
      phone: text(),
      address: text(),
      logoUrl: text(),
      bannerUrl: text(),
      retailerId: text(),
      businessHours: text(),
      nearestStation: text(),
      reservationUrl: text(),
      takeoutUrl: text(),
      deliveryUrl: text(),
      businessHoliday: text(),
      area: { part: { id: text(), name: text() } },
      brands: { parts: { id: text(), title: text(), description: text(), logoURL: text() } },
      categories: { links: 'Category' },
    },
  },
  Reward: {
    key: 'id',
    fields: {
      id: requiredText,
      amount: integer,
      transactionType: text(),
      bonusBasisLogic: {
        part: { rewardAmount: integer, rewardMultiplier: decimal, type: text(), referenceId: text() },
      },
    },
  },
  Sender: {
    key: 'fromId',
    fields: {
      fromId: requiredText,
      logoURL: text(),
      fromType: text('RETAILER'),
      fromName: text(),
      hexColor: text('#aaaaaa'),
    },
  },
  Media: {
    key: 'id',
    fields: {
      id: requiredText,
      url: text(),
      name: text(),
      displayType: text(),
      fileName: text(),
      retailerId: text(),
    },
  },
  Message: {
    key: 'id',
    fields: {
      id: requiredText,
      deleted: flag,
      readMark: flag,
      updatedTime: integer,
      receivedTime: integer,
      fromId: text(),
      subject: text(),
      fromType: text(),
      firstLineContent: text(),
      deletedLocal: flag,
      readMarkLocal: flag,
      fromName: text(),
      searchContent: text(),
    },
  },
  Currency: {
    key: 'id',
    fields: { id: requiredText, name: text(), unitLong: text(), unitShort: text(), priority: integer },
  },
  CouponRedeem: { key: 'id', fields: { id: text(), title: text() } },
  Campaign: {
    key: 'id',
    fields: {
      id: text(),
      title: text(),
      description: text(),
      enabledFrom: text(),
      enabledTo: text(),
      state: text(),
      mediaURL: text(),
      displayUsage: text('PAYMENT'),
      coupon: flag,
      storeIds: text(),
      grantLimitPerAccount: integer,
      grantLimitPerAccountStore: integer,
      grantLimitPerCampaign: integer,
      stockableCoupon: flag,
      availableFrom: text(),
      expiration: text(),
    },
  },
  CampaignInfo: {
    key: 'id',
    fields: { id: text(), campaign: { link: 'Campaign' }, applicable: flag, granted: flag },
  },
  CampaignHistory: {
    fields: { campaign: { link: 'Campaign' }, storeId: text(), grantDate: text(), couponUseDate: text() },
  },
  Transaction: {
    key: 'id',
    fields: {
      id: requiredText,
      deleted: flag,
      amount: integer,
      paymentAmount: integer,
      discountAmount: integer,
      transactionDate: text(),
      store: { link: 'Store' },
      rewards: { links: 'Reward' },
    },
  },
  PointHistory: {
    fields: {
      date: text(),
      type: text(),
      comments: text(),
      changeType: text(),
      transactionType: text(),
      amount: integer,
      gainAmount: integer,
      lossAmount: integer,
      redeemableBalance: integer,
      toTier: { link: 'Tier' },
      fromTier: { link: 'Tier' },
      transaction: { link: 'Transaction' },
      currency: { link: 'Currency' },
      accountId: text(),
      couponRedeem: { link: 'CouponRedeem' },
      store: { part: { id: text(), namePublic: text() } },
      relatedRewardAccount: { part: { customerName: text(), logicalId: text() } },
    },
  },
  Coupon: {
    key: 'id',
    fields: {
      id: text(),
      name: text(),
      title: text(),
      subtitle: text(),
      description: text(),
      descriptionHtml: text(),
      policy: text(),
      mediaURL: text(),
      displayUsage: text('PAYMENT'),
      humanCode: text(),
      reedemable: flag,
      storeIds: text(),
      redeemStrategy: text(),
      redeemSettingsString: text(),
      categoryId: text(),
    },
  },
  CouponHistory: {
    fields: {
      accountId: requiredText,
      coupon: { link: 'Coupon' },
      couponId: text(),
      redeemId: text(),
      usageId: text(),
      redeemDate: date,
      redeemStoreId: text(),
      awardId: text(),
      claimId: text(),
      expirationDate: date,
      expired: flag,
      isUnlisted: flag,
      quantity: integer,
      saveDate: integer,
    },
  },
  CouponClaims: {
    fields: {
      accountId: requiredText,
      coupon: { link: 'Coupon' },
      couponId: text(),
      storeId: text(),
      distributionId: text(),
      distributionStoreId: text(),
      claimId: text(),
      redeemed: flag,
      redeemsLeft: integer,
      claimDate: date,
      expirationDate: date,
      redeemRequirementsSatisfied: flag,
      saveDate: integer,
    },
  },
};

/** A row of default values for each table. Required fields are undefined. */
export const blankRows = Object.fromEntries(
  Object.entries(tables).map(([name, { fields }]) => [name, blankOf(fields as AnyFields)]),
) as unknown as Readonly<Tables>;
