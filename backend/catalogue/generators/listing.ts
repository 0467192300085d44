import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { planAuction } from '../auctions.ts'
import type { Goods } from '../goods.ts'
import { type Department, departments, type Kind, type Product } from '../kinds/index.ts'
import { type Random, randomFrom } from '../random.ts'
import { type Seller, sellersOf } from '../sellers.ts'
import { findSite, type Site } from '../sites.ts'
import { day, minute } from '../time.ts'
import { fashionLabels } from './brands.ts'
import { picturesOf } from './photos.ts'
import { withStock } from './stock.ts'
import {
  asNew,
  type ColourName,
  colourNames,
  isTrue,
  privateKeywords,
  privateMarks,
  shopKeywords,
  shopMarks,
  usedConditions,
  type Wording,
} from './wording.ts'

const openedAt = Date.now()

/** Makes one of the offers of an item. The same number always makes the same offer. */
export function listing(kind: Kind, product: Product, number: number): Goods {
  const { department } = kind
  const random = randomFrom(`${product.name} ${number}`)
  const first = randomFrom(product.name).whole(0, 99)
  const site = findSite(department.siteIds[(first + number) % department.siteIds.length]) as Site
  const siteId = site.id
  const condition = !site.isSecondHand || random.percent(18) ? asNew : random.oneOf(usedConditions)
  const price = shopPrice(product.price * condition.worth * (0.88 + random.next() * 0.26))
  // A few sellers on 煤炉 auction their goods, too.
  const isAuction = siteId === siteIds.yahooAuctions || (siteId === siteIds.mercari && number % 25 === 23)
  const isOnSale = !isAuction && random.percent(22)
  const colour: ColourName | undefined =
    department.colours && !product.hasOwnColours ? colourNames[(number * 3 + random.whole(0, 9)) % colourNames.length] : undefined
  const size = department.sizes && random.oneOf(department.sizes)
  const hasPresale = !site.isSecondHand && !department.sizes && random.percent(9)
  const goods = {
    pid: idAt(siteId, random),
    siteId,
    kind,
    product,
    colour,
    size,
    seller: sellerFor(department, siteId, random),
    ...naming(product, department, site, first + number, [colour, size], (words) =>
      isTrue(words, condition, isOnSale, isAuction),
    ),
    pictures: picturesOf(product, department.grounds, random, colour?.[0]),
    price,
    priceBefore: isOnSale ? shopPrice(price / (0.5 + random.whole(1, 8) / 20)) : undefined,
    isNew: condition === asNew,
    condition,
    stock: random.percent(5) ? 0 : site.isSecondHand ? 1 : random.whole(2, 60),
    presaleTime: hasPresale ? presaleTime(random) : undefined,
    auction: isAuction ? planAuction(price, random, openedAt) : undefined,
    likes: Math.floor(random.next() ** 3 * 900),
    sales: site.isSecondHand ? 0 : Math.floor(random.next() ** 3 * 4000),
    listedAt: openedAt - Math.floor(random.next() ** 2 * 30 * 24 * 60) * minute,
  }
  return withStock(goods, goods.stock)
}

/** Prices end as prices do: 1,980, 12,800. */
function shopPrice(price: number) {
  const step = price < 3000 ? 100 : price < 20_000 ? 500 : 1000
  const rounded = Math.max(step, Math.round(price / step) * step)
  return rounded - (price < 3000 ? 20 : price < 20_000 ? 0 : 200)
}

/** The names of an item's listings differ by what their sellers say of it. */
function naming(
  product: Product,
  department: Department,
  site: Site,
  turn: number,
  [colour, size]: [ColourName?, string?],
  canSay: (words: Wording) => boolean,
) {
  const [marks, keywords] = site.isSecondHand
    ? [privateMarks, [...(department.keywords ?? []), ...privateKeywords]]
    : [shopMarks, shopKeywords]
  const random = randomFrom(`${product.name} ${turn}`)
  const mark = random.percent(30) ? random.oneOf(marks) : undefined
  const next = turn % keywords.length
  const keyword = [...keywords.slice(next), ...keywords].find(canSay)
  const label = site.id === siteIds.zozotown ? random.oneOf(fashionLabels) : undefined
  const join = (language: 0 | 1, name: string) =>
    (mark && canSay(mark) ? mark[language] : '') +
    [label, name, colour?.[language + 1], size, keyword?.[language]].filter(Boolean).join(' ')
  const nameZh = join(1, product.nameZh)
  return { name: site.id === siteIds.own ? nameZh : join(0, product.name), nameZh }
}

const isSoldAt = (siteId: string, trade: string) =>
  departments.some(({ name, siteIds }) => name === trade && siteIds.includes(siteId))

/**
 * Chooses the seller of a listing. Each department has a few sellers on each site, the first of which is a shop that is named after the
 * department and sells nothing else.
 */
function sellerFor({ name }: Department, siteId: string, random: Random) {
  const all = sellersOf(siteId).filter(({ trade }) => !trade || trade === name || !isSoldAt(siteId, trade))
  const named = all.findIndex(({ trade }) => trade === name)
  const first = named < 0 ? randomFrom(name).whole(0, all.length - 1) : named
  return all[(first + random.whole(0, 2)) % all.length] as Seller
}

function idAt(siteId: string, random: Random) {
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

function presaleTime(random: Random) {
  const date = new Date(openedAt + random.whole(30, 150) * day)
  return `${date.getFullYear()}年${date.getMonth() + 1}月${random.oneOf(['上旬', '中旬', '下旬'])}`
}
