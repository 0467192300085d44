import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { planAuction } from '../auctions.ts'
import type { Goods } from '../goods.ts'
import { type Department, departments, type Kind, type Product } from '../kinds/index.ts'
import { type Random, randomFrom } from '../random.ts'
import { type Seller, sellersOf } from '../sellers.ts'
import { findSite, type Site, sites } from '../sites.ts'
import { minute } from '../time.ts'
import { brandsOf, fashionLabels } from './brands.ts'
import { picturesOf } from './photos.ts'
import { withStock } from './stock.ts'
import { asNew, colourNames, keywords, marks, type Offer, sentencesFor, unmarked, usedConditions } from './wording.ts'

const openedAt = Date.now()

/** The same number and seller always make the same item. */
export function listing(kind: Kind, product: Product, number: number, givenSeller?: Seller): Goods {
  const { facts, sizes } = product
  const random = randomFrom(`${product.name} ${number} ${givenSeller?.id}`)
  const site = findSite(givenSeller?.siteId) ?? chooseSite(kind.department, product, number)
  const mayBeNew = !site.isSecondHand || facts.has('unused') || (!facts.has('old') && random.percent(18))
  const isNew = mayBeNew && site.id !== siteIds.secondStreet
  const condition = isNew ? asNew : random.oneOf(facts.has('old') ? [unmarked] : usedConditions)
  // The spread is so small that a used item never costs more than a new one.
  const price = shopPrice(product.price * condition.worth * (0.94 + random.next() * 0.12))
  const isAuction = site.id === siteIds.yahooAuctions
  const isReduced = !isAuction && random.percent(22)
  const colour = facts.has('dyed') ? colourNames[(number * 3 + random.integer(0, 9)) % colourNames.length] : undefined
  const offer: Offer = {
    pid: createId(site.id, random),
    siteId: site.id,
    kind,
    product,
    colour,
    size: sizes.length ? random.oneOf(sizes) : undefined,
    seller: givenSeller ?? chooseSeller(kind.department, site.id, random),
    pictures: picturesOf(product, random, colour?.[0]),
    price,
    priceBefore: isReduced ? shopPrice(price / (0.5 + random.integer(1, 8) / 20)) : undefined,
    isNew,
    condition,
    stock: random.percent(5) ? 0 : site.isSecondHand ? 1 : random.integer(2, 60),
    auction: isAuction ? planAuction(price, random, openedAt) : undefined,
    likes: Math.floor(random.next() ** 3 * 900),
    sales: site.isSecondHand ? 0 : Math.floor(random.next() ** 3 * 4000),
    listedAt: openedAt - Math.floor(random.next() ** 2 * 30 * 24 * 60) * minute,
  }
  // A used item can't have been more expensive than a new one before its price was lowered.
  const cheapestNew = shopPrice(product.price * 0.94)
  if (!isNew && !facts.has('old') && Number(offer.priceBefore) > cheapestNew) offer.priceBefore = undefined
  // Rounding can make the two prices of a cheap item equal.
  if (offer.priceBefore === price) offer.priceBefore = undefined
  return withStock({ ...offer, ...createNames(offer, number, random) }, offer.stock)
}

const canSell = ({ id, range, isSecondHand }: Site, department: Department, { facts }: Product) =>
  range.includes(department) && (isSecondHand || !facts.has('old')) && !(id === siteIds.own && facts.has('forbidden'))

/** Ids of the sites among which `chooseSite` divides the items. Any other site gets more items, so that these stay the same. */
const firstSites = '1 2 3 4 7 8 9 10 13 14 15 16 21 22 23 25'.split(' ')

export const listingsOnOtherSites = (kind: Kind, product: Product, number: number) =>
  sites
    .filter((site) => !firstSites.includes(site.id) && canSell(site, kind.department, product))
    .map(({ id }) => {
      const random = randomFrom(`${id} ${product.name} ${number}`)
      return listing(kind, product, number, chooseSeller(kind.department, id, random))
    })

/** Every second item is on a specialised site, if one sells its department. */
function chooseSite(department: Department, product: Product, number: number) {
  const able = sites.filter((site) => firstSites.includes(site.id) && canSell(site, department, product))
  const general = able.filter(({ range }) => range === departments)
  const special = able.filter((site) => !general.includes(site))
  const group = number % 2 && special.length ? special : general
  const turn = special.length ? Math.floor(number / 2) : number
  return group[(randomFrom(product.name).integer(0, 99) + turn) % group.length] as Site
}

/** Rounds a price to a usual one, such as 1,980 or 12,800. */
function shopPrice(price: number) {
  const step = price < 3000 ? 100 : price < 20_000 ? 500 : 1000
  const rounded = Math.max(step, Math.round(price / step) * step)
  return rounded - (price < 3000 ? 20 : price < 20_000 ? 0 : 200)
}

function createNames(offer: Offer, number: number, random: Random) {
  const { product, siteId, colour, size } = offer
  const mark = random.percent(30) ? random.oneOf(sentencesFor(marks, offer)) : undefined
  const sentences = sentencesFor(keywords, offer)
  const keyword = sentences[number % (sentences.length + 1)]
  const label = siteId === siteIds.zozotown && !brandsOf([product]).length ? random.oneOf(fashionLabels) : undefined
  const join = (language: 0 | 1, name: string) =>
    (mark?.[language] ?? '') + [label, name, colour?.[language + 1], size, keyword?.[language]].filter(Boolean).join(' ')
  const nameZh = join(1, product.nameZh)
  return { name: siteId === siteIds.own ? nameZh : join(0, product.name), nameZh }
}

function chooseSeller(department: Department, siteId: string, random: Random) {
  const special = sellersOf(siteId).filter(({ trade }) => trade === department)
  return random.oneOf(special.length && random.percent(50) ? special : sellersOf(siteId).filter(({ trade }) => !trade))
}

function createId(siteId: string, random: Random) {
  const signs = (count: number, from: string) => Array.from({ length: count }, () => random.oneOf([...from])).join('')
  switch (siteId) {
    case siteIds.mercari:
      return `m${random.digits(11)}`
    case siteIds.yahooAuctions:
      return `${signs(1, 'bcdefghjklmnoprstuvwx')}1${random.digits(9)}`
    case siteIds.rakuma:
      return signs(32, '0123456789abcdef')
    case siteIds.amazon:
      return `B0${signs(8, '0123456789BCDFGHJKLMNPQRSTVWXYZ')}`
    case siteIds.rakuten:
      return random.digits(19)
    case siteIds.own:
      return random.digits(17)
    default:
      return random.digits(9)
  }
}
