export const sellerTypes = { person: 1, shop: 2 } as const
