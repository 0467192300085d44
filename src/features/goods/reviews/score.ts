import type { GoodsRating } from '~/api/goods/description'

/** The average of a site's stars. Nothing where it gives none. */
export function scoreOf({ average_star }: GoodsRating) {
  const score = Number.parseFloat(average_star)
  return Number.isNaN(score) ? undefined : score
}
