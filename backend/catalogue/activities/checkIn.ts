/** The rewards of the daily check-in for each day of a week: points, and a coupon on the last day. */
export const checkInRewards = [5, 5, 10, 10, 15, 15, 'coupon'] as const
