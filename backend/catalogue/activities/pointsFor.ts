export const pointsFor = { friend: 200, post: 50, identity: 100 }

/** An order brings one point for this price of its items, in yen. */
export const yenForPoint = 100

/** In days. */
export const pointsLast = 365
export const pointsEndSoon = 30
