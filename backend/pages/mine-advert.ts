import { orderListLink } from '../catalogue/links.ts'
import { bannerCard } from './parts/cards.ts'
import { page } from './parts/page.ts'

export default page('我的', () => [bannerCard('shipping-slim', orderListLink('inHouse'), 184.5, 16)])
