import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { planAuction } from '../auctions.ts'
import { type Chance, chanceOf } from '../chance.ts'
import type { Goods } from '../goods.ts'
import { type Department, departments, type Item, type Kind } from '../kinds/index.ts'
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
export function listing(kind: Kind, item: Item, number: number): Goods {
  const { department } = kind
  const chance = chanceOf(`${item.name} ${number}`)
  const first = chanceOf(item.name).whole(0, 99)
  const site = findSite(department.siteIds[(first + number) % department.siteIds.length]) as Site
  const siteId = site.id
  const condition = !site.isSecondHand || chance.percent(18) ? asNew : chance.oneOf(usedConditions)
  const price = shopPrice(item.price * condition.worth * (0.88 + chance.next() * 0.26))
  // A few sellers on 煤炉 auction their goods, too.
  const isAuction = siteId === siteIds.yahooAuctions || (siteId === siteIds.mercari && number % 25 === 23)
  const isOnSale = !isAuction && chance.percent(22)
  const colour: ColourName | undefined =
    department.colours && !item.hasOwnColours ? colourNames[(number * 3 + chance.whole(0, 9)) % colourNames.length] : undefined
  const size = department.sizes && chance.oneOf(department.sizes)
  const hasPresale = !site.isSecondHand && !department.sizes && chance.percent(9)
  const goods = {
    pid: idAt(siteId, chance),
    siteId,
    kind,
    item,
    colour,
    size,
    seller: sellerFor(department, siteId, chance),
    ...naming(item, department, site, first + number, [colour, size], (words) => isTrue(words, condition, isOnSale, isAuction)),
    pictures: picturesOf(item, department.grounds, chance, colour?.[0]),
    price,
    priceBefore: isOnSale ? shopPrice(price / (0.5 + chance.whole(1, 8) / 20)) : undefined,
    isNew: condition === asNew,
    condition,
    stock: chance.percent(5) ? 0 : site.isSecondHand ? 1 : chance.whole(2, 60),
    presaleTime: hasPresale ? presaleTime(chance) : undefined,
    auction: isAuction ? planAuction(price, chance, openedAt) : undefined,
    likes: Math.floor(chance.next() ** 3 * 900),
    sales: site.isSecondHand ? 0 : Math.floor(chance.next() ** 3 * 4000),
    listedAt: openedAt - Math.floor(chance.next() ** 2 * 30 * 24 * 60) * minute,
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
  item: Item,
  department: Department,
  site: Site,
  turn: number,
  [colour, size]: [ColourName?, string?],
  canSay: (words: Wording) => boolean,
) {
  const [marks, keywords] = site.isSecondHand
    ? [privateMarks, [...(department.keywords ?? []), ...privateKeywords]]
    : [shopMarks, shopKeywords]
  const chance = chanceOf(`${item.name} ${turn}`)
  const mark = chance.percent(30) ? chance.oneOf(marks) : undefined
  const next = turn % keywords.length
  const keyword = [...keywords.slice(next), ...keywords].find(canSay)
  const label = site.id === siteIds.zozotown ? chance.oneOf(fashionLabels) : undefined
  const join = (language: 0 | 1, name: string) =>
    (mark && canSay(mark) ? mark[language] : '') +
    [label, name, colour?.[language + 1], size, keyword?.[language]].filter(Boolean).join(' ')
  const nameZh = join(1, item.nameZh)
  return { name: site.id === siteIds.own ? nameZh : join(0, item.name), nameZh }
}

const isSoldAt = (siteId: string, trade: string) =>
  departments.some(({ name, siteIds }) => name === trade && siteIds.includes(siteId))

/**
 * Chooses the seller of a listing. Each department has a few sellers on each site, the first of which is a shop that is named after the
 * department and sells nothing else.
 */
function sellerFor({ name }: Department, siteId: string, chance: Chance) {
  const all = sellersOf(siteId).filter(({ trade }) => !trade || trade === name || !isSoldAt(siteId, trade))
  const named = all.findIndex(({ trade }) => trade === name)
  const first = named < 0 ? chanceOf(name).whole(0, all.length - 1) : named
  return all[(first + chance.whole(0, 2)) % all.length] as Seller
}

function idAt(siteId: string, chance: Chance) {
  const signs = (count: number, from: string) => Array.from({ length: count }, () => chance.oneOf([...from])).join('')
  switch (siteId) {
    case siteIds.mercari:
      return `m${chance.digits(11)}`
    case siteIds.yahooAuctions:
      return `${signs(1, 'bcdefghjklmnoprstuvwx')}1${chance.digits(9)}`
    case siteIds.rakuma:
      return signs(32, '0123456789abcdef')
    case siteIds.amazon:
      return `B0${signs(8, '0123456789BCDFGHJKLMNPQRSTVWXYZ')}`
    case siteIds.rakuten:
      return chance.digits(19)
    case siteIds.own:
      return chance.digits(17)
    default:
      return chance.digits(9)
  }
}

function presaleTime(chance: Chance) {
  const date = new Date(openedAt + chance.whole(30, 150) * day)
  return `${date.getFullYear()}年${date.getMonth() + 1}月${chance.oneOf(['上旬', '中旬', '下旬'])}`
}
