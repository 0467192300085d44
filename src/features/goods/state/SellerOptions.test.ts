import { expect, test, vi } from 'vitest'
import type { GoodsModel } from '~/api/goods'
import { goodsExtDetail } from '~/api/goods/description'
import { goodsMemos } from '~/stores/search/goodsMemos'
import { userStore } from '~/stores/user/user'
import { SellerOptions } from './SellerOptions'

vi.mock(import('~/device/database'), () => ({ runSql: () => Promise.reject(new Error('no file')) }))

test("answers go with the order in the seller's format, without emptied ones", () => {
  const questions = ['select', 'multi_select', 'text'].map((input_type) => ({ label: input_type, input_type }))
  const seller = new SellerOptions()
  seller.options = goodsExtDetail({ custom_options: questions }).custom_options
  const [one, several, text] = seller.options as [
    (typeof seller.options)[0],
    (typeof seller.options)[0],
    (typeof seller.options)[0],
  ]
  seller.setAnswer(one, ['なし'])
  seller.setAnswer(several, ['カード', '紙袋'])
  seller.setAnswer(text, ['花子'])
  expect(seller.orderOptions).toEqual({ select: 'なし', multi_select: ['カード', '紙袋'], text: '花子' })
  seller.setAnswer(several, [])
  seller.setAnswer(text, [''])
  expect([seller.answerCount, seller.answerTo('select'), seller.answerTo('text')]).toEqual([1, ['なし'], []])
  seller.options = []
  expect(seller.orderOptions).toBeUndefined()
})

test("signing in adds the user's earlier answers to those that they have just given", async () => {
  const custom_options = ['刻字', '包装'].map((label) => ({ label, input_type: 'text' }))
  const goods = { pid: 'p1', ext_info: goodsExtDetail({ custom_options }) } as GoodsModel
  userStore.storeUserId({ uid: 5 })
  await goodsMemos.write('p1', { 刻字: '春', 包装: '纸袋' })
  userStore.logOutLocally()

  const seller = new SellerOptions()
  seller.applyGoods(goods)
  await seller.reading
  const [engraving] = seller.options
  if (engraving) seller.setAnswer(engraving, ['秋'])
  expect(seller.answers).toEqual({ 刻字: '秋' })
  userStore.storeUserId({ uid: 5 })
  seller.applyGoods(goods)
  await seller.reading
  expect(seller.answers).toEqual({ 刻字: '秋', 包装: '纸袋' })
})

test("earlier answers load even if the first response lacked the seller's questions", async () => {
  await goodsMemos.write('p2', { 刻字: '春' })
  const seller = new SellerOptions()
  for (const ext_info of [undefined, goodsExtDetail({ custom_options: [{ label: '刻字', input_type: 'text' }] })])
    seller.applyGoods({ pid: 'p2', ext_info } as GoodsModel)
  await seller.reading
  expect(seller.answers).toEqual({ 刻字: '春' })
})
