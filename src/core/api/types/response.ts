import { type Fields, listOf, number, type Reader, record, type RecordOf, text, type Typed } from './readers';

const common = {
  /** Only 0 means success. Some platforms send lists without a status. */
  status: number,
  message: text,
  errorCode: text,
  /** An upper-case error name that is also a locale key. */
  errorMsg: text,
  /** The client adds it when the HTTP status is an error, whatever the body says. */
  httpStatus: number,
};

/** A reply whose fields are all optional. Bookings use it: a booking is done even if other fields are invalid. */
export const reply = <Known extends Fields>(fields: Known) => record({ ...common, ...fields });

/** The fields that every reply has. */
export const plainReply = reply({});
export type ApiResponse = Typed<typeof plainReply>;

/**
 * The reply of an operation that fetches something. The whole reply is unreadable if a requested field has the
 * wrong type: otherwise the app would take it for "there is none". A refusal has none of the requested fields.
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

/** The field that holds the list, mostly `data`. */
interface ListField<Field extends string> {
  list: Field;
}

/** The reply of an operation that fetches one list. For callers of `api`, the list is the result. */
export function listAnswer<Item, Field extends string = 'data'>(
  item: Reader<Item>,
  list = 'data' as Field,
): Reader<ApiResponse & { [Name in Field]?: Item[] }> & ListField<Field> {
  const read = answer({ [list]: listOf(item) }) as Reader<ApiResponse & { [Name in Field]?: Item[] }>;
  return Object.assign(read, { list });
}

/**
 * A list that some platforms send without a status, and an empty one as an empty reply. Any other reply without status
 * and list, such as a notice, must not count as "there are none".
 */
export const bareListAnswer = <Item>(item: Reader<Item>) => Object.assign(listAnswer(item), { isBare: true });

interface SureField<Field extends string> {
  sure: Field;
}

/** Names a field without which the reply is no success. For callers of `api`, it is always there. */
export const having = <Reply extends ApiResponse, Field extends string & keyof Reply>(
  sure: Field,
  read: Reader<Reply>,
): Reader<Reply> & SureField<Field> =>
  Object.assign<Reader<Reply>, SureField<Field>>((...all) => read(...all), { sure });

/** What an accepted reply is for callers of `api`. */
export type ResultOf<Read extends Reader<ApiResponse>> =
  Read extends ListField<infer Field>
    ? Required<Typed<Read>>[Field & keyof Typed<Read>]
    : Read extends SureField<infer Field>
      ? Typed<Read> & Required<Pick<Typed<Read>, Field & keyof Typed<Read>>>
      : Typed<Read>;
