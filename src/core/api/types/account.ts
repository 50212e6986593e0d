/** A field of a customer that other members may see, such as a staff member's introduction. */
export interface CustomerPublicField {
  integrationKey?: 'STAFF_AVATAR' | 'STAFF_FURIGANA' | 'STAFF_INTRODUCTION' | 'STAFF_HTML' | (string & {});
  value?: string;
  /** The address of a picture; preferred over `value`. */
  resultValue?: string;
}

/** Another member's or a staff member's account, as a search finds it. */
export interface FoundAccount {
  id: string;
  logicalId?: string | number;
  customer?: {
    name?: string;
    integrationFields?: CustomerPublicField[];
    registrationData?: CustomerPublicField[];
  };
}

export interface AccountSearchBody {
  accountSearch: {
    retailerId: string;
    logicalId?: string;
    accountId?: string;
    memberOfGroupStoreId?: string;
    memberOfGroupIntegrationKey?: string;
  };
  customerSearch?: { name: string };
}

export type SearchUserMode = 'SEARCH_BY_ID' | 'SEARCH_BY_NAME';
