import { picture, searchFor } from './parts/cards.ts'
import { page } from './parts/page.ts'

/** The cards above the newest goods of the shops. */
export default page('店铺上新', () => [picture('banner-newyear', searchFor('福袋'), 2.34375)])
