import type { GoodsRating } from '~/api/goods/description'
import { jsonToDoubleOrNone } from '~/api/road/read'

/** The average of a site's stars. Nothing where it gives none. */
export const scoreOf = ({ average_star }: GoodsRating) => jsonToDoubleOrNone(average_star)
