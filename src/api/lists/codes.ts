export const buyModels = { fromCart: 0, atOnce: 1 } as const

export const bidTypes = { bid: 1, buyNow: 2 } as const

export const auctionRuns = { running: 1, over: 2 } as const

export const saleStatus = { onSale: 0, sold: 1 } as const
