import { ApiContentType } from './contentTypes';
import type {
  CommonOperationName,
  NewerOperationName,
  OlderOperationBody,
  OperationArgs,
  OperationBody,
  OperationName,
} from './types/operations';

/** What an operation asks for. The client decides how to send, guard, time and log it. */
export interface ApiRequest<Body = unknown> {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  path: string;
  body?: Body;
  contentType?: string;
  endpointVersion?: '4.0' | '4.1';
  /** Refuses accidental repeats, which would book twice. */
  guarded?: boolean;
  /** The caller's own id for a guarded request. After a lost answer, the caller retries with the same id. */
  requestId?: string;
  /** The address of a picture that is sent beside the body in a multipart form. */
  imageURI?: string;
}

type Trait = Pick<ApiRequest, 'contentType' | 'guarded' | 'requestId'>;

export const guarded: Trait = { guarded: true };
export const v4_0: Trait = ApiContentType.V4_0;

/** Fills values into a path or query, percent-encoded. */
export const path = (parts: TemplateStringsArray, ...values: (string | number | boolean)[]): string =>
  String.raw({ raw: parts }, ...values.map(encodeURIComponent));

const sender =
  (method: ApiRequest['method']) =>
  <Body = undefined>(to: string, body?: Body, ...traits: Trait[]): ApiRequest<Body> =>
    Object.assign({ method, path: to, body }, ...traits);

export const post = sender('POST');
export const put = sender('PUT');
export const remove = sender('DELETE');
export const get = (from: string, ...traits: Trait[]): ApiRequest<undefined> =>
  Object.assign({ method: 'GET', path: from }, ...traits);

/** Returns undefined if there is nothing to ask for. The call then fails without a request. */
type Asks<Args extends unknown[], Body> = (...args: Args) => ApiRequest<Body> | undefined;

export type OlderOperationTable = {
  [Name in CommonOperationName]: Asks<OperationArgs<Name>, OlderOperationBody<Name>>;
};

export type NewerOperationTable = {
  [Name in NewerOperationName]: Asks<OperationArgs<Name>, OperationBody<Name>>;
} & {
  [Name in CommonOperationName]?: Asks<OperationArgs<Name>, OperationBody<Name>>;
};

export type AnyOperation = Asks<never[], unknown>;
export type AnyOperationTable = { [Name in OperationName]?: AnyOperation };
