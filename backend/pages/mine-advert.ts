import { orderListLink } from '../catalogue/links.ts'
import { bannerCard } from './parts/cards.ts'
import { page } from './parts/page.ts'

/** The advert on the tab 我的: a banner that leads to the shopper's goods in the warehouse, to ship them. */
export default page('我的', () => [bannerCard('shipping-slim', orderListLink('inHouse'), 184.5, 16)])
