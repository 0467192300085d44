import type { CodeIn } from '../client/read'

export const goodsTypes = { listing: '1', pastSales: '2', auction: '3' } as const

export const buyerLimits = { nobody: 1, members: 9 } as const

export const liveStatus = { running: 1, over: 3 } as const
export const liveOrders = { closed: 0, open: 1 } as const

/** `unknown`: not known until the app sends another request for it. */
export const shopLocations = { japan: 1, abroad: 2, unknown: 3 } as const

export const userBids = { running: 1, won: 2 } as const

export const noticeLooks = { bubble: 1, strip: 2 } as const

export const largeChoices = { large: 1, usual: 2, unsure: 3 } as const
export type LargeChoice = CodeIn<typeof largeChoices>

export const remarkAuthors = { seller: 1, buyer: 2 } as const
export const fames = { good: '1', fair: '2', bad: '3' } as const
export type Fame = CodeIn<typeof fames>
