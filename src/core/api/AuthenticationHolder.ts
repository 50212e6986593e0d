/** The signed-in member's bearer token, read at every request. It is never persisted from here. */
export const AuthenticationHolder: { authentication?: { credentials?: string } } = {};
