/** Ends an operation with an error reply. The app finds the text of the error by its name. */
export class Refusal extends Error {
  constructor(
    readonly errorMsg: string,
    readonly options: { http?: number; status?: number; errorCode?: string; message?: string } = {},
  ) {
    super(errorMsg);
  }
}
