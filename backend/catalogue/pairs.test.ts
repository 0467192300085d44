import { expect, test } from 'vitest'
import { descriptionOf } from './detail/description.ts'
import { baseInfoOf } from './detail/fees.ts'
// Loaded first, since it changes the items that serve as examples.
import './detail/samples/index.ts'
import { colourNames } from './generators/wording.ts'
import { allGoods, type Goods, onSaleBy } from './goods.ts'
import type { Fact } from './kinds/kind.ts'
import { isShippingFree } from './prices/fees.ts'
import { sellers } from './sellers.ts'
import { findSite } from './sites.ts'
import { tagTexts } from './tags.ts'

const is =
  (fact: Fact) =>
  ({ product }: Goods) =>
    product.facts.has(fact)

const claims: [words: RegExp, isTrue: (goods: Goods) => unknown][] = [
  [/(?<!近乎)全新|未拆|未开封|未拼|别人送的/, ({ isNew }) => isNew],
  [/近乎全新|伤痕|次数少|成色好|家中保管|整理|回收/, ({ isNew }) => !isNew],
  [/近乎全新/, (goods) => !is('old')(goods)],
  [/(?<!90)年代|江户期|当时物|初代|票根|退坑|签名/, ({ isNew }) => !isNew],
  [/尺码/, ({ size }) => size],
  [/颜色/, ({ colour }) => colour],
  [/功能正常|行货/, is('powered')],
  [/换新电池/, is('quartz')],
  [/正品/, is('verifiable')],
  [/降价/, ({ priceBefore }) => priceBefore],
  [/加价单位|结束时间/, ({ auction }) => auction],
  [/仅此一件/, ({ stock }) => stock === 1],
  [/数量不多/, ({ stock }) => stock < 10],
  [/[免含]日本运费/, isShippingFree],
  [/天内发货/, ({ presaleTime }) => !presaleTime],
  [/预售/, ({ presaleTime }) => presaleTime],
  [/本店|进货|专业卖家/, ({ seller }) => seller.isBusiness],
  [/忍痛|有缘人|需要的人|别人送的|先提问/, ({ seller }) => !seller.isBusiness],
  ...colourNames.map(([name, , words]): (typeof claims)[number] => [
    new RegExp(words),
    ({ colour, product }) => colour?.[0] === name || (!colour && product.nameZh.includes(words)),
  ]),
]

test('all claims in a listing are true of its item', () => {
  const wrong = new Map<string, string>()
  for (const goods of allGoods()) {
    const said = [goods.nameZh, descriptionOf(goods, true), ...baseInfoOf(goods, true), ...tagTexts(goods)].join(' ')
    for (const [words, isTrue] of claims) if (words.test(said) && !isTrue(goods)) wrong.set(String(words), said)
  }
  expect([...wrong]).toEqual([])
})

test('every site and shop has items, and sells only what its name promises', () => {
  const strange = allGoods().filter(
    ({ siteId, seller, kind: { department }, product, isNew }) =>
      !findSite(siteId)?.range.includes(department) ||
      (seller.trade && seller.trade !== department) ||
      (product.facts.has('old') && isNew),
  )
  expect(strange.map(({ nameZh, seller }) => [nameZh, seller.nameZh])).toEqual([])
  expect(sellers.filter(({ id }) => !onSaleBy(id).length).map(({ siteId, nameZh }) => [siteId, nameZh])).toEqual([])
})
