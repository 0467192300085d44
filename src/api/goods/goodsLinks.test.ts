import { expect, test } from 'vitest'
import { normalizeGoodsLinkInput } from './goodsLinks'

test.each([
  ['看看这个 https://jp.mercari.com/item/m1?a=b\nhttps://second.example', 'https://jp.mercari.com/item/m1?a=b'],
  ['https://neko-no-te.jp/goods/12 好可爱', 'https://neko-no-te.jp/goods/12'],
  ['https://neko-no-te.jp/goods/12，这个还有吗', 'https://neko-no-te.jp/goods/12'],
  ['【杯子】https://neko-no-te.jp/goods/12?a=1&b=猫 复制打开', 'https://neko-no-te.jp/goods/12?a=1&b='],
  ['就是这个(https://neko-no-te.jp/goods/12).', 'https://neko-no-te.jp/goods/12'],
  ['买这个 neko-no-te.jp/goods/12?a=1，谢谢', 'https://neko-no-te.jp/goods/12?a=1'],
  ['www.neko-no-te.jp/goods/m12345678a', 'https://www.neko-no-te.jp/goods/m12345678a'],
  ['dr.martens/ugg', undefined],
  ['me@neko-no-te.jp/goods', undefined],
  [' m12345678 ', 'https://jp.mercari.com/item/m12345678'],
  ['x12345678', 'https://page.auctions.yahoo.co.jp/jp/auction/x12345678'],
  ['1234567890', 'https://page.auctions.yahoo.co.jp/jp/auction/1234567890'],
  ['M12345678', undefined],
  ['m123456', undefined],
  ['ab12345678', undefined],
  ['', undefined],
])('the pasted text %j leads to %s', (text, url) => {
  expect(normalizeGoodsLinkInput(text)).toBe(url)
})
