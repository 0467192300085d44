import { beforeEach, expect, test, vi } from 'vitest'
import { type ShippingAddress, shippingAddress, userDelAddress, userGetAddress } from '~/api/account/address'
import { userGetUserAuthListByUid } from '~/api/account/userAuth'
import { pasteClipboardText } from '~/device/clipboard'
import { takeToast } from '~/ui/feedback/testing'
import { showRegionPicker } from '~/ui/input/pickers/openers'
import type { Market } from '~backend/market'
import { loseResponseOf, signInAs, startMockBackEnd } from '~backend/testing'
import { AddressEditor } from './AddressEditor'

vi.mock(import('~/device/clipboard'))
vi.mock(import('~/ui/input/pickers/openers'))

let market: Market
beforeEach(async () => {
  vi.resetAllMocks()
  market = startMockBackEnd()
  await signInAs('13800001110')
  takeToast()
})

const westLake = { province: 330000, city: 330100, district: 330106 }
const whole = { consignee: '李白', mobile: '13800001111', address: '文三路1号', ...westLake }
const orderer = { idcard_name: '李白', idcard_num: '110101199003077213' }

function editorWith(address: Partial<ShippingAddress>, needsIdentity = false) {
  const editor = new AddressEditor(undefined, needsIdentity)
  editor.form.update(address)
  return editor
}

test.each([
  [{ consignee: '', province: undefined }, '请填写收货人'],
  [{ province: undefined, mobile: '' }, '请选择地区'],
  [{ mobile: ' ', address: '' }, '请输入手机号'],
  [{ address: '' }, '请填写详细地址'],
  [{}, '请完善实名认证信息'],
])("an address with %o isn't sent, and a toast says: %s", async (change, message) => {
  const editor = editorWith({ ...whole, ...change }, true)
  expect(await editor.save()).toBeUndefined()
  expect(takeToast()).toBe(message)
  expect(await userGetAddress({})).toEqual([])
})

test('a refused address keeps its fields, and can be corrected', async () => {
  const editor = editorWith({ ...whole, mobile: '123' })
  expect(await editor.save()).toBeUndefined()
  expect([takeToast(), editor.form.address.address]).toEqual(['请输入正确的手机号', '文三路1号'])
  editor.form.update({ mobile: '13800001111' })
  const saved = await editor.save()
  expect(await userGetAddress({})).toMatchObject([{ id: saved?.id, address: '文三路1号' }])
})

test('saving an address that another window has deleted adds it again', async () => {
  const saved = await editorWith(whole).save()
  const editor = new AddressEditor(saved)
  await userDelAddress({ address_id: saved?.id ?? '' })
  editor.form.update({ address: '文三路2号' })
  expect(await editor.save()).toMatchObject({ address: '文三路2号' })
  expect(await userGetAddress({})).toMatchObject([{ address: '文三路2号' }])
})

test("editing an address doesn't change it elsewhere until it is saved", () => {
  const address = shippingAddress({ id: '7', ...whole })
  new AddressEditor(address).form.update({ consignee: '杜甫' })
  expect(address.consignee).toBe('李白')
})

test("the buyer's name follows each change of the consignee's", () => {
  const editor = editorWith({ consignee: '李白' }, true)
  expect(editor.orderer.idcard_name).toBe('李白')
  editor.setOrderer({ idcard_name: '杜甫' })
  editor.form.update({ mobile: '13800001111' })
  expect(editor.orderer.idcard_name).toBe('杜甫')
  editor.form.update({ consignee: '王维' })
  expect(editor.orderer.idcard_name).toBe('王维')
})

test.each(['/User/saveAddress', '/User/userAddAuth'])(
  'saving again after %s has failed only repeats what has failed',
  async (path) => {
    const editor = editorWith(whole, true)
    editor.setOrderer(orderer)
    market.faults = [{ path, kind: 'refuse', message: '请稍后再试', times: 1 }]
    expect(await editor.save()).toBeUndefined()
    expect(takeToast()).toBe('请稍后再试')
    expect(await editor.save()).toMatchObject(whole)
    expect(await userGetAddress({})).toHaveLength(1)
    expect(await userGetUserAuthListByUid({})).toMatchObject([orderer])
  },
)

test("an address whose response was lost isn't added twice", async () => {
  const editor = editorWith(whole)
  loseResponseOf('/User/saveAddress')
  expect(await editor.save()).toBeUndefined()
  editor.form.update({ address: '文三路2号' })
  expect(await editor.save()).toMatchObject({ address: '文三路2号' })
  expect(await userGetAddress({})).toMatchObject([{ address: '文三路2号' }])
})

test.each([
  ['李白 13800001111 浙江省杭州市西湖区文三路1号', { ...whole, district_name: '西湖区' }, undefined],
  ['浙江省杭州市西湖区', { ...westLake, consignee: '旧名' }, '识别结果仅供参考，请核对'],
  ['13800001111 文三路1号', { consignee: '', district: 310106, mobile: '13800001111' }, '地区未自动匹配，请手动选择'],
  ['13800001111 浙江省杭州市西湖区文三路1号', { ...whole, consignee: '' }, '识别结果仅供参考，请核对'],
  ['13900002222 文三路1号', { consignee: '旧名', mobile: '13900002222' }, '地区未自动匹配，请手动选择'],
  ['李白 文三路1号 13800001111', { consignee: '李白', district: undefined, mobile: '13800001111' }, '地区未自动匹配，请手动选择'],
  ['李白 浙江省杭州市西湖区', { consignee: '李白', ...westLake, mobile: '', address: '' }, '识别结果仅供参考，请核对'],
  ['在吗', { consignee: '旧名', district: 310106 }, '未识别到有效信息，请手动填写'],
  [' ', { consignee: '旧名' }, '剪切板为空，请先复制收货信息'],
])('recognizing "%s" fills in the parts that it contains', async (copied, expected, message) => {
  vi.mocked(pasteClipboardText).mockResolvedValue(copied)
  const { form } = editorWith({
    consignee: '旧名',
    mobile: '13900002222',
    address: '旧街1号',
    province: 310000,
    city: 310100,
    district: 310106,
  })
  await form.recognize()
  expect(form.address).toMatchObject(expected)
  expect(takeToast()).toBe(message)
})

test('the region picker opens at the city recognized without a district', async () => {
  const { form } = editorWith({ province: 310000, city: 310100, district: 310106 })
  form.setText('李白 13800001111 深圳科技园3栋')
  await form.recognize()
  expect(form.address).toMatchObject({ district: 310106, address: '深圳科技园3栋' })
  await form.chooseRegion()
  expect(showRegionPicker).toHaveBeenCalledWith({
    initial: expect.objectContaining({ city: { id: 440300, name: '深圳市' } }),
  })
})

test("an unreadable clipboard isn't reported as empty", async () => {
  vi.mocked(pasteClipboardText).mockRejectedValue(new DOMException('denied', 'NotAllowedError'))
  await editorWith({}).form.recognize()
  expect(takeToast()).toBe('读取剪切板失败')
})

test('a recognition that fails without a reason asks for manual input', async () => {
  const { form } = editorWith({})
  form.setText('李白')
  vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response('', { status: 413 }))
  await form.recognize()
  expect(takeToast()).toBe('识别失败，请手动填写')
})

test('a long pasted text is cut to the length that the back end accepts', async () => {
  vi.mocked(pasteClipboardText).mockResolvedValue(`李白 13800001111 浙江省杭州市西湖区文三路1号${'，'.repeat(500)}`)
  const { form } = editorWith({})
  await form.recognize()
  expect([form.text.length, form.address.consignee]).toEqual([300, '李白'])
})
