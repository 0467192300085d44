/** A failure whose message is written for the user. Pages show it as it stands; of every other failure they only say that there was one. */
export class UserFacingError extends Error {}
