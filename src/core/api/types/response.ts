import { type Fields, listOf, number, type Reader, record, type RecordOf, text, type Typed } from './readers';

const common = {
  /** 0 is success and nothing else. Some platforms send lists without it. */
  status: number,
  message: text,
  errorCode: text,
  /** An upper-case error name that is also a locale key. */
  errorMsg: text,
  /** Of an answer that HTTP calls an error, whatever its body says; the client adds it. */
  httpStatus: number,
};

/** A reply with fields that the app can do without, as bookings have: one is done, whatever else its reply says. */
export const reply = <Known extends Fields>(fields: Known) => record({ ...common, ...fields });

/** What every reply of the platform carries. */
export const plainReply = reply({});
export type ApiResponse = Typed<typeof plainReply>;

/**
 * The reply to a question. It is unreadable when what was asked for is of another type, so that nobody takes it for
 * "there is none". A refusal holds nothing that was asked for.
 */
export function answer<Asked extends Fields, Others extends Fields = Record<never, never>>(
  asked: Asked,
  others?: Others,
): Reader<ApiResponse & RecordOf<Asked & Others>> {
  const read = reply({ ...asked, ...others }) as Reader<ApiResponse & RecordOf<Asked & Others>>;
  const names = Object.keys(asked);
  return (value, odd) => {
    const sent: { [name: string]: unknown } = { ...(value as object) };
    const typed = read(value, odd);
    if (!typed || typed.status) return typed;
    const isLost = (name: string) => !(name in typed) && sent[name] !== undefined && sent[name] !== null;
    return names.some(isLost) ? undefined : typed;
  };
}

/** A reply whose payload is one list; a refusal has none. */
export interface ListResponse<Item> extends ApiResponse {
  data?: Item[];
}

export const listAnswer = <Item>(item: Reader<Item>): Reader<ListResponse<Item>> => answer({ data: listOf(item) });
