import { listOf, needed, only, record, text, type Typed, word } from './readers';

/** A field of a customer that other members may see, such as a staff member's introduction. */
const customerPublicField = record({
  integrationKey: word<'STAFF_AVATAR' | 'STAFF_FURIGANA' | 'STAFF_INTRODUCTION' | 'STAFF_HTML'>(),
  value: text,
  /** The address of a picture; preferred over `value`. */
  resultValue: text,
});
export type CustomerPublicField = Typed<typeof customerPublicField>;

/** Another member's or a staff member's account, as a search finds it. */
export const foundAccount = record({
  id: needed(text),
  logicalId: only('string', 'number'),
  customer: record({
    name: text,
    integrationFields: listOf(customerPublicField),
    registrationData: listOf(customerPublicField),
  }),
});
export type FoundAccount = Typed<typeof foundAccount>;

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
