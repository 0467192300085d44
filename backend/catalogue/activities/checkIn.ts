/** In points, for each day of a week. */
export const checkInRewards = [5, 5, 10, 10, 15, 15, 'coupon'] as const
