import type { CodeIn } from '../client/read'

/** How an item passes customs, which decides its duty: as part of a private parcel, or as trade. */
export const filingModes = { none: 0, post: 1, trade: 2 } as const
export type FilingMode = CodeIn<typeof filingModes>

/** After a refusal, customs want to know more about the item. */
export const filingStatus = { none: 0, inReview: 1, passed: 2, refused: -2 } as const
export type FilingStatus = CodeIn<typeof filingStatus>
