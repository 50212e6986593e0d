/*
 * Checks how profileOf names the sign-in and which answers and number it lets through, using
 * members built from small partial objects.
 */
import type { RegistrationField } from '#/core/api/types/registration';
import { R } from '#/resource/registry';

import { profileOf } from './profileRecord';

/**
 * The value defaults to the id, so field('name') counts as answered, while the person's photo and
 * phone are dropped as a picture and an empty value.
 */
const field = (id: string, value = id, inputType = 'TEXTBOX') => ({ id, value, inputType }) as RegistrationField;
const member = (customer?: object, others?: object) =>
  ({
    person: { id: 'p', data: [field('name'), field('photo', 'url', 'IMAGE'), field('phone', '')] },
    accounts: customer && [{ customer, account: { id: 'a' }, retailer: { id: 'r' } }],
    ...others,
  }) as Parameters<typeof profileOf>[0];
const idsOf = ({ fields }: ReturnType<typeof profileOf>) => fields.map(({ id }) => id);

test.each([
  [{ providerUserId: 'a@b.example', emailAddress: 'a@b.example', displayName: 'A' }, 'Email', 'a@b.example'],
  [{ providerId: 'line', providerUserId: 'U1', providerEmail: 'a@b.example', displayName: '花子' }, 'Line', '花子'],
  [{ providerId: 'google', providerEmail: 'a@b.example' }, 'Google', 'a@b.example'],
  [{ providerId: 'Apple', providerEmail: 'x@relay.example', displayName: '花子' }, 'Apple', undefined],
])('%o signed in with %s', (signIn, accountType, username) => {
  expect(profileOf(member(undefined, signIn), 1)).toMatchObject({ accountType, username });
});

test('shows each readable answer once, and nothing before the member has a number', () => {
  // Both the person and the customer hold 'name', so it must appear once.
  const joined = member({ logicalId: 7, data: [field('name'), field('shop')] });
  expect(idsOf(profileOf(joined, 1))).toEqual(['name', 'shop']);
  expect([profileOf(joined, 1).customerId, profileOf(joined, 2).customerId]).toEqual(['7', undefined]);
  expect(idsOf(profileOf(member({ data: [field('shop')] }), 1))).toEqual([]);
  // These settings take the early return in answersOf, which lists the person's answers even
  // without a number. They stay changed for whatever runs later in this file, so this step has to
  // come last.
  Object.assign(R.Constants, { multiRetailer: true, registerViaRetailer: true });
  expect(idsOf(profileOf(member(), 1))).toEqual(['name']);
});
