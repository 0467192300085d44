/** The points for an invited friend, a post about an order, and the first photo of an identity card. */
export const pointsFor = { friend: 200, post: 50, identity: 100 }

/** An order brings one point for this price of its items, in yen. */
export const yenForPoint = 100

/** Points expire after this many days. The shopper is told `pointsEndSoon` days before. */
export const pointsLast = 365
export const pointsEndSoon = 30
