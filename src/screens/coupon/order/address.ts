import type { OrderAddress } from '#/core/api/types/shopping';
import { digitsOf } from '#/core/utils/text';

export type TypedAddress = Required<OrderAddress>;

export const emptyAddress: TypedAddress = {
  givenName: '',
  zipCode: '',
  addressLine1: '',
  addressLine2: '',
  phone1: '',
};

/** Formats what the member types as a postcode: 150-0001. */
export function toPostcode(typed: string): string {
  const digits = digitsOf(typed).slice(0, 7);
  return digits.length > 3 ? `${digits.slice(0, 3)}-${digits.slice(3)}` : digits;
}

export const isWholePostcode = (postcode: string): boolean => postcode.replaceAll('-', '').length === 7;

/** The address lines of a postcode's place. `rest` may begin with the prefecture again. */
export const placeLines = (prefecture: string, rest: string): Pick<TypedAddress, 'addressLine1' | 'addressLine2'> => ({
  addressLine1: prefecture,
  addressLine2: rest.startsWith(prefecture) ? rest.slice(prefecture.length) : rest,
});

/** Only the phone number is optional. */
export const isWholeAddress = ({ phone1: _optional, ...needed }: TypedAddress): boolean =>
  Object.values(needed).every((text) => text !== '');
