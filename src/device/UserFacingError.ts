/** An error whose message is shown to the user. All other errors only say that something failed. */
export class UserFacingError extends Error {}
