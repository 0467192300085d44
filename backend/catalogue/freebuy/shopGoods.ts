import { isWebUrl } from '../../../src/api/client/isWebUrl.ts'
import { photoUrl } from '../../pictures/urls.ts'
import { thingOf } from '../generators/photos.ts'
import { asNew, unmarked } from '../generators/wording.ts'
import type { Goods } from '../goods.ts'
import { fanGoods } from '../kinds/hobby.ts'
import type { Department, Kind } from '../kinds/index.ts'
import { randomFrom } from '../random.ts'
import type { Seller } from '../sellers.ts'
import { findSiteByUrl } from '../sites.ts'
import { workshops } from './workshops.ts'

export interface RequestShop {
  seller: Seller
  domain: string
  /** The URL of the shop's website, which opens inside the app. Empty: none. */
  webDomain: string
  /** Whether the service has never bought from this shop. */
  isNew: boolean
  department: Department
}

const createShop = (domain: string, shop: Partial<RequestShop>, seller: Partial<Seller>): RequestShop => ({
  domain,
  webDomain: '',
  isNew: false,
  department: fanGoods,
  ...shop,
  seller: {
    id: domain,
    siteId: '0',
    name: domain,
    nameZh: domain,
    introduction: '',
    introductionZh: '',
    avatar: '',
    isBusiness: true,
    place: ['日本', '日本'],
    ratings: [],
    goodRatings: 0,
    badRatings: 0,
    score: 0,
    ...seller,
  },
})

const knownShops = workshops.map(({ id, department, name, picture, domain, webDomain }) =>
  createShop(domain, { webDomain, department }, { id, name, nameZh: name, avatar: photoUrl(picture) }),
)
/** By host. They are kept, so that all items of a shop have the same seller. */
const newcomers = new Map<string, RequestShop>()

function findOrCreateShop(host: string) {
  if (!/^[\w-]+(\.[\w-]+)*\.jp$/.test(host)) return undefined
  const shop = newcomers.get(host) ?? createShop(host, { isNew: true }, {})
  newcomers.set(host, shop)
  return shop
}

export const findRequestShop = (id = '') => knownShops.find(({ seller }) => seller.id === id) ?? findOrCreateShop(id)

/** Turns a URL from the browser into the workshop's own, since browsers reach workshops through the gateway. */
const withoutGateway = (link: string) => link.replace(/^https?:\/\/[^/]+\/host\//, 'https://')

/** Returns nothing for a site that the app searches, or one outside Japan. */
export function findShopByUrl(link = '') {
  const url = withoutGateway(link)
  if (!isWebUrl(url) || findSiteByUrl(url)) return undefined
  const host = new URL(url).hostname.replace(/^www\./, '')
  return knownShops.find(({ domain }) => domain === host) ?? findOrCreateShop(host)
}

export interface ShopOffer {
  link: string
  kind: Kind
  product: Kind['products'][number]
  name: string
  price: number
  picture: string
}

const offersInShop = 8

export function shopOffers({ seller, domain, department, isNew }: RequestShop): ShopOffer[] {
  if (isNew) return []
  const all = department.kinds.flatMap((kind) =>
    kind.products.filter(({ facts }) => !facts.has('forbidden')).map((product) => ({ kind, product })),
  )
  const shuffled = all
    .map((one) => ({ ...one, at: randomFrom(`${seller.id} ${one.product.name}`).next() }))
    .sort((a, b) => a.at - b.at)
  return shuffled.slice(0, offersInShop).map(({ kind, product, at }, index) => ({
    link: `https://${domain}/items/${index + 1}`,
    kind,
    product,
    name: product.nameZh,
    price: Math.round((product.price * (0.9 + at * 0.2)) / 100) * 100,
    picture: photoUrl(`${thingOf(product)}-studio`),
  }))
}

export const findSimilarOffer = (product: ShopOffer['product']) =>
  knownShops.flatMap(shopOffers).find((offer) => offer.product.thing === product.thing)

export function findOfferByUrl(link: string) {
  const shop = findShopByUrl(link)
  const { pathname } = new URL(withoutGateway(link))
  return shop && shopOffers(shop).find((offer) => new URL(offer.link).pathname === pathname)
}

const bag = photoUrl('bag_tote-linen')

interface RequestedItem {
  pid: string
  link: string
  name: string
  spec: string
  price: number
  picture: string
}

export function requestedGoods(
  { pid, link, name, spec, price, picture }: RequestedItem,
  { seller, department }: RequestShop,
): Goods {
  const offer = findOfferByUrl(link)
  const kind = offer?.kind ?? (department.kinds[0] as Kind)
  const isNew = !/中古|二手/.test(name)
  return {
    pid,
    page: withoutGateway(link),
    siteId: seller.siteId,
    kind,
    product: offer?.product ?? (kind.products[0] as Kind['products'][number]),
    size: spec || undefined,
    seller,
    name,
    nameZh: name,
    pictures: [picture || offer?.picture || seller.avatar || bag],
    price,
    isNew,
    condition: isNew ? asNew : unmarked,
    stock: 99,
    presaleTime: name.includes('预售') ? '以原站为准' : undefined,
    likes: 0,
    sales: 0,
    listedAt: 0,
  }
}
