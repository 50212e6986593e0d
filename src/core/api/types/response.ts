/** What every reply of the platform carries; `status` 0 is success and nothing else. */
export interface ApiResponse {
  status: number;
  message?: string;
  errorCode?: string;
  /** An upper-case error name that is also a locale key. */
  errorMsg?: string;
  /** Of an answer that HTTP calls an error, whatever its body says; the client adds it. */
  httpStatus?: number;
}

/** A reply whose payload is one list; a refusal has none. */
export interface ListResponse<Item> extends ApiResponse {
  data?: Item[];
}
