/** The points for a friend who comes by one's invitation, and for a post about an order. */
export const pointsFor = { friend: 200, post: 50 }
