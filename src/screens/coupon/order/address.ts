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

/** Digits as the keyboard gives them, as a postcode is written: 150-0001. */
export function toPostcode(typed: string): string {
  const digits = digitsOf(typed).slice(0, 7);
  return digits.length > 3 ? `${digits.slice(0, 3)}-${digits.slice(3)}` : digits;
}

export const isWholePostcode = (postcode: string): boolean => postcode.replaceAll('-', '').length === 7;

/** What a postcode stands for. The platform may name the prefecture once more in the rest. */
export const linesOf = (prefecture: string, rest: string): Pick<TypedAddress, 'addressLine1' | 'addressLine2'> => ({
  addressLine1: prefecture,
  addressLine2: rest.startsWith(prefecture) ? rest.slice(prefecture.length) : rest,
});

/** Enough to send something there; the phone number is the member's choice. */
export const isComplete = ({ phone1: _optional, ...needed }: TypedAddress): boolean =>
  Object.values(needed).every((text) => text !== '');
