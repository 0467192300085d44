import { beforeEach, expect, test } from 'vitest'
import { goods } from '~backend/catalogue/goods'
import { startMockBackEnd } from '~backend/testing'
import { expressGetGoodsQrCode } from './goodsQrCode'

beforeEach(startMockBackEnd)

test('the QR code of an item is a picture, a refusal has a message', async () => {
  expect((await expressGetGoodsQrCode({ pid: goods[0]?.pid ?? '' }))?.type).toBe('image/svg+xml')
  await expect(expressGetGoodsQrCode({ pid: 'none' })).rejects.toThrow('商品不存在')
})
