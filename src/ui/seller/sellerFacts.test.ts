import { expect, test } from 'vitest'
import { sellerInfo } from '~/api/sellers/sellerInfo'
import { identityMarks, profileMarks, secondNameOf, sellerFigures, sellerMarks } from './sellerFacts'

const seller = {
  site_id: '3',
  num_sell_items: '12',
  num_ratings: '310',
  ratings: { good: 300, bad: 10 },
  review_ratio: 0.29,
}

test.each([
  ['the figures of a private seller', '3', {}, ['出品数量 12', '澄岫评论 2', '原站好评 300', '原站差评 10']],
  ['the figures of a shop on site 3', '3', { shop_type: 1 }, ['出品数量 12', '澄岫评论 2', '原站评论 310']],
  [
    'the figures of a seller on a site that counts all reviews',
    '14',
    { site_id: '14' },
    ['出品数量 12', '澄岫评论 2', '原站评论 310', '原站差评 10'],
  ],
  [
    'the figures of a seller on a site without reviews',
    '8',
    { site_id: '8', ratings: null },
    ['出品数量 12', '澄岫评论 2', '原站好评 ', '原站差评 '],
  ],
  [
    'the figures of a seller on a site that counts only good reviews',
    '8',
    { ratings: { good: 5 } },
    ['出品数量 12', '澄岫评论 2', '原站好评 5', '原站差评 '],
  ],
  [
    'the figures of an auctioneer',
    '13',
    { site_id: '13', comment_cnt: 7 },
    ['出品数量 12', '澄岫评论 7', '原站评论 310', '原站好评率 29%'],
  ],
  ['no figures of a seller on site 23', '23', { site_id: '23' }, []],
])('the app shows %s', (_, siteId, changes, expected) => {
  const figures = sellerFigures(sellerInfo({ ...seller, ...changes }), siteId, 2)
  expect(figures.map(({ label, value }) => `${label} ${value}`)).toEqual(expected)
})

test('each mark of a seller appears only if it is known', () => {
  const marks = (fields: object, siteId = '3') => sellerMarks(sellerInfo(fields), siteId).map(({ text }) => text)
  expect(marks({})).toEqual([])
  const all = { seller_type: 2, badge_desc: '未实名认证', vo_sale_cnt: 3, is_trusted: 1, shop_type: 1 }
  expect(marks(all)).toEqual(['澄岫代购3次', '店铺卖家', '未实名认证', '安心发货', 'メルカリShops'])
  expect(marks({ tag_brand: 1, tag_hot: 1 })).toEqual(['乐天品牌店', '乐天热销店'])
  expect(marks(all, '13')).toEqual(['店铺卖家', '未实名认证', '澄岫代购3次'])
  expect(marks(all, '23')).toEqual(['澄岫代购3次'])
})

test("an auctioneer's own page has marks only if speed or identity is known", () => {
  const seller = sellerInfo({ seller_type: 2, vo_sale_cnt: 3 })
  expect([sellerMarks(seller, '13'), profileMarks(seller, '13'), profileMarks(seller, '3')].map(({ length }) => length)).toEqual([
    2, 0, 2,
  ])
  const proven = { ...seller, badge_desc: '已实名认证' }
  expect(profileMarks(proven, '13').map(({ text }) => text)).toEqual(['已实名认证', '店铺卖家', '澄岫代购3次'])
})

test('a subscription shows who the seller is, unless only their type is known', () => {
  const seller = sellerInfo({ seller_type: 2, vo_sale_cnt: 3, is_trusted: 1 })
  expect(identityMarks(seller)).toEqual([])
  const business = { ...seller, is_business: true, is_business_desc: '企业卖家' }
  expect(identityMarks(business).map(({ text }) => text)).toEqual(['店铺卖家', '企业卖家'])
})

test.each([
  ['the Japanese one', { name_jp: 'ひかり', name_manual: '光' }, 'ひかり'],
  ['the one from the service', { name_jp: '', name_manual: '光' }, '光'],
  ['empty if it is the same', { name_jp: '光之相机' }, ''],
  ['empty for a shop on site 4 without a Japanese one', { site_id: '4', name_manual: '光' }, ''],
])('the second name of a seller is %s', (_, seller, expected) => {
  expect(secondNameOf(sellerInfo({ site_id: '3', name: '光之相机', ...seller }))).toBe(expected)
})
