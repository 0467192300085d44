import { beforeEach, expect, test, vi } from 'vitest'
import { userGetAddress } from '~/api/account/address'
import { orderChooseDeclaringAddress, orderGetOrderAddressList } from '~/api/account/declaringAddress'
import { appEvents } from '~/api/client/events'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import type { Shopper } from '~backend/market'
import { ordersOf } from '~backend/people/orders'
import { loseResponseOf, signInAs, startMockBackEnd } from '~backend/testing'
import { DeclaringEditor } from './DeclaringEditor'

vi.mock(import('~/ui/feedback/confirm'))

const phone = '13800001111'
let shopper: Shopper
beforeEach(async () => {
  const market = startMockBackEnd()
  await signInAs(phone)
  shopper = market.shoppers.get(phone) as Shopper
})

const orderAt = (stage: string) => {
  const order = ordersOf(shopper).all.find((one) => one.stage === stage)
  return { order_sn: order?.sn ?? '', express_type: '' }
}
const libai = { consignee: '李白', mobile: phone, address: '文三路1号', province: 330000, city: 330100, district: 330106 }

test('an order can use a newly declared address, which joins the address book', async () => {
  const params = orderAt('stored')
  const editor = new DeclaringEditor({ params })
  editor.form.update(libai)
  editor.setIdCardNumber('110101199003077213')
  const listener = vi.fn()
  const stop = appEvents.subscribe('address', listener)
  expect(await editor.save()).toBe(true)
  stop()
  const entry = (await orderGetOrderAddressList(params)).user_address.find(({ consignee }) => consignee === '李白')
  expect(entry).toMatchObject({ ...libai, idcard_num: '110101199003077213', is_match: false })

  await orderChooseDeclaringAddress({ ...params, user_address_id: entry?.id ?? '' })
  const { order_address, user_address } = await orderGetOrderAddressList(params)
  expect(order_address).toMatchObject({ consignee: '李白', city: '杭州市' })
  expect(user_address.filter(({ is_match }) => is_match)).toMatchObject([{ id: entry?.id }])
  expect((await userGetAddress({})).map(({ id }) => id)).toContain(entry?.id)
  expect(listener).toHaveBeenCalled()
})

test.each([
  ['', ' ', '身份证号不能为空'],
  ['1', '', '手机号不能为空'],
  ['1', ' ', '请输入手机号'],
])('the ID number "%s" with the phone "%s" isn\'t sent: %s', async (number, mobile, message) => {
  const editor = new DeclaringEditor({ params: orderAt('stored') })
  editor.form.update({ ...libai, mobile })
  editor.setIdCardNumber(number)
  expect(await editor.save()).toBeFalsy()
  expect(takeToast()).toBe(message)
})

test('changing the name clears the ID number until the first name is back', async () => {
  const params = orderAt('stored')
  const [address] = (await orderGetOrderAddressList(params)).user_address
  const editor = new DeclaringEditor({
    params,
    address: { ...(address as NonNullable<typeof address>), idcard_num: '1101**********0014' },
  })
  const { consignee } = editor.form.address
  editor.form.update({ consignee: '李白' })
  expect(editor.idCardNumber).toBe('')
  editor.form.update({ consignee })
  expect(editor.idCardNumber).toBe('1101**********0014')
})

test('a refused address shows the reason in a dialog', async () => {
  const editor = new DeclaringEditor({ params: orderAt('stored') })
  editor.form.update(libai)
  editor.setIdCardNumber('1')
  expect(await editor.save()).toBe(false)
  expect(vi.mocked(showConfirmDialog).mock.lastCall?.[0].content).toBe('身份证号有误，请核对')
})

test("a declared address whose response was lost isn't added twice", async () => {
  const editor = new DeclaringEditor({ params: orderAt('stored') })
  editor.form.update(libai)
  editor.setIdCardNumber('110101199003077213')
  loseResponseOf('/Order/saveDeclaringAddress')
  expect(await editor.save()).toBe(false)
  expect(await editor.save()).toBe(true)
  expect((await userGetAddress({})).filter(({ consignee }) => consignee === '李白')).toHaveLength(1)
})

test('a response without an id counts as a failure to save the address', async () => {
  const editor = new DeclaringEditor({ params: orderAt('stored') })
  editor.form.update(libai)
  editor.setIdCardNumber('110101199003077213')
  vi.mocked(showConfirmDialog).mockClear()
  vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json({ code: 0, msg: '', data: null }))
  expect(await editor.save()).toBe(false)
  expect(takeToast()).toBe('保存地址失败！')
  expect(showConfirmDialog).not.toHaveBeenCalled()
})

test('an order that has left the warehouse keeps its address', async () => {
  const declared = orderAt('received')
  const [address] = (await orderGetOrderAddressList(declared)).user_address
  await expect(orderChooseDeclaringAddress({ ...declared, user_address_id: address?.id ?? '' })).rejects.toMatchObject({
    code: 4703,
  })
})
