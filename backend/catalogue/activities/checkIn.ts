/** What the daily check-in brings on each day of a week: points, and a coupon on the last. */
export const checkInRewards = [5, 5, 10, 10, 15, 15, 'coupon'] as const
