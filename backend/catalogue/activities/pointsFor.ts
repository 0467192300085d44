/** The points for a friend who comes by one's invitation, for a post about an order, and for the first photo of one's identity card. */
export const pointsFor = { friend: 200, post: 50, identity: 100 }

/** For how many yen of goods an order brings one point. */
export const yenForPoint = 100

/** How many days points last, and how many days before their end the shopper is told. */
export const pointsLast = 365
export const pointsEndSoon = 30
