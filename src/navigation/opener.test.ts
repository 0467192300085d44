import { expect, test } from 'vitest'
import { layers } from './layers'
import { page } from './opener'

/** Opens a page whose code never arrives. */
const openPage = page<object>(() => new Promise(() => {}))

function nameWith(args: object) {
  void openPage(args)
  return layers.loadingLayers.at(-1)?.name
}

test.each([
  ['a new address', {}, { needsIdentity: true }],
  [
    'an item of another shop',
    { link: 'https://a.test', scene: 'search' },
    { link: 'https://a.test', parsed: {}, scene: 'copied' },
  ],
  ['an order', { order_sn: '1' }, { order_sn: '1', ownPost: { post_id: '2', refusal: '照片模糊' } }],
  ['an address', { address: { id: '7', mobile: '1' } }, { address: { id: '7', mobile: '2' } }],
])('a form about %s has the same name whichever way the user opens it', (_, one, other) => {
  expect(nameWith(one)).toBe(nameWith(other))
})

test.each([
  ['order numbers', { order_sn: '1' }, { order_sn: '2' }],
  ['orders', { order: { order_sn: '1' } }, { order: { order_sn: '2' } }],
  ['rows of the cart', { purchase: { ids: ['1'] } }, { purchase: { ids: ['2'] } }],
  ['bids', { purchase: { bid: {} }, goodsPreview: [{ pid: '1' }] }, { purchase: { bid: {} }, goodsPreview: [{ pid: '2' }] }],
])('forms about different %s have different names', (_, one, other) => {
  expect(nameWith(one)).not.toBe(nameWith(other))
})
