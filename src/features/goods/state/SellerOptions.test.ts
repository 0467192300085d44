import { expect, test } from 'vitest'
import { goodsExtDetail } from '~/api/goods/description'
import { SellerOptions } from './SellerOptions'

test('notes go with the order as the seller asked for them, and an emptied one is none', () => {
  const asked = ['select', 'multi_select', 'text'].map((input_type) => ({ label: input_type, input_type }))
  const seller = new SellerOptions()
  seller.options = goodsExtDetail({ custom_options: asked }).custom_options
  const [one, several, text] = seller.options as [
    (typeof seller.options)[0],
    (typeof seller.options)[0],
    (typeof seller.options)[0],
  ]
  seller.note(one, ['なし'])
  seller.note(several, ['カード', '紙袋'])
  seller.note(text, ['花子'])
  expect(JSON.parse(seller.asText ?? '')).toEqual({ select: 'なし', multi_select: ['カード', '紙袋'], text: '花子' })
  seller.note(several, [])
  seller.note(text, [''])
  expect([seller.answerCount, seller.answerTo('select'), seller.answerTo('text')]).toEqual([1, ['なし'], []])
  seller.options = []
  expect(seller.asText).toBeUndefined()
})
