/** Whether users put an item into the cart or can only buy it at once. */
export const buyModels = { fromCart: 0, atOnce: 1 } as const

/** The ways to get an item that is up for auction: by a bid, or at its buy-now price. */
export const bidTypes = { bid: 1, buyNow: 2 } as const

export const auctionRuns = { running: 1, over: 2 } as const

export const saleStatus = { onSale: 0, sold: 1 } as const
