/** Ends an operation with an error reply; the name is what the app looks its text up by. */
export class Refusal extends Error {
  constructor(
    readonly errorMsg: string,
    readonly options: { http?: number; status?: number; errorCode?: string; message?: string } = {},
  ) {
    super(errorMsg);
  }
}
