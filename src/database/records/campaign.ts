export interface CampaignRow {
  id: string;
  title: string;
  description: string;
  enabledFrom: string;
  enabledTo: string;
  state: string;
  mediaURL: string;
  displayUsage: string;
  coupon: boolean;
  storeIds: string;
  grantLimitPerAccount: number;
  grantLimitPerAccountStore: number;
  grantLimitPerCampaign: number;
  stockableCoupon: boolean;
  availableFrom: string;
  expiration: string;
}

/** A campaign as it applies to the member. */
export interface CampaignInfoRow {
  id: string;
  campaign: CampaignRow | null;
  applicable: boolean;
  granted: boolean;
}

/** A grant received from a campaign. */
export interface CampaignHistoryRow {
  campaign: CampaignRow | null;
  storeId: string;
  grantDate: string;
  couponUseDate: string;
}
