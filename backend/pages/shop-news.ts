import { picture, searchLink } from './parts/cards.ts'
import { page } from './parts/page.ts'

export default page('店铺上新', () => [picture('banner-newyear', searchLink('福袋'), 2.34375)])
