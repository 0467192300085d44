import { beforeEach, expect, test } from 'vitest'
import {
  type ShippingAddress,
  shippingAddress,
  userDelAddress,
  userGetAddress,
  userParseAddress,
  userSaveAddress,
  userSetDefaultAddress,
} from '~/api/account/address'
import { regionGetCity, regionGetDistrict, regionGetProvince } from '~/api/account/region'
import { signInAs, useStandInBackEnd } from '../../testing.ts'

beforeEach(useStandInBackEnd)

const lake = { province: 330000, city: 330100, district: 330106 }
const filled = (changes: Partial<ShippingAddress> = {}) => ({
  ...shippingAddress({ consignee: '李白', mobile: '+86 138-0000 1111', address: '文三路1号', ...lake }),
  ...changes,
})
const defaults = async () => (await userGetAddress({})).map(({ id, is_default }) => [id, is_default])

test('a region that is chosen level by level can be saved, and comes back with its names', async () => {
  await signInAs('13800001110')
  expect(await userGetAddress({})).toEqual([])
  const province = (await regionGetProvince({})).find(({ name }) => name === '重庆市')
  const city = (await regionGetCity({ province_id: province?.id ?? 0 })).at(-1)
  const district = (await regionGetDistrict({ city_id: city?.id ?? 0 })).at(-1)
  const id = await userSaveAddress(filled({ province: province?.id, city: city?.id, district: district?.id }))
  expect(await userGetAddress({})).toMatchObject([
    {
      id,
      mobile: '13800001111',
      is_default: 1,
      province_name: '重庆市',
      city_name: city?.name,
      district_name: district?.name,
    },
  ])
})

test('exactly one address is the default, whatever happens to it', async () => {
  await signInAs('13800001110')
  const first = await userSaveAddress(filled())
  const second = await userSaveAddress(filled())
  expect(await defaults()).toEqual([
    [first, 1],
    [second, 0],
  ])
  await userSetDefaultAddress({ address_id: second })
  await userSaveAddress(filled({ id: second, is_default: 0 }))
  expect((await defaults())[0]).toEqual([first, 1])
  const third = await userSaveAddress(filled({ is_default: 1 }))
  expect((await defaults())[0]).toEqual([third, 1])
  await userDelAddress({ address_id: third })
  expect((await defaults()).map(([, isDefault]) => isDefault)).toEqual([1, 0])
})

test.each([
  [{ consignee: ' ' }, '请填写收货人'],
  [{ province: undefined }, '请选择地区'],
  [{ province: 310000 }, '地区有误'],
  [{ district: 330199 }, '地区有误'],
  [{ mobile: '' }, '请输入手机号'],
  [{ mobile: '12800001111' }, '请输入正确的手机号'],
  [{ mobile: '1380000111' }, '请输入正确的手机号'],
  [{ address: '' }, '请填写详细地址'],
  [{ id: '1' }, '地址不存在'],
])('an address with %o is refused', async (changes, message) => {
  await signInAs('13800001110')
  await expect(userSaveAddress(filled(changes))).rejects.toThrow(message)
  expect(await userGetAddress({})).toEqual([])
})

test("nobody touches somebody else's addresses", async () => {
  await signInAs('13800001111')
  const [theirs] = await userGetAddress({})
  const address_id = theirs?.id ?? ''
  await signInAs('13900002222')
  const own = await userGetAddress({})
  await expect(userSaveAddress(filled({ id: address_id }))).rejects.toThrow('地址不存在')
  await expect(userDelAddress({ address_id })).rejects.toThrow('地址不存在')
  await expect(userSetDefaultAddress({ address_id })).rejects.toThrow('地址不存在')
  expect(await userGetAddress({})).toEqual(own)
})

const li = { consignee: '李白', mobile: '13800001111', ...lake, address: '文三路259号 3幢501', confidence: 1 }
test.each([
  ['李白 13800001111 浙江省杭州市西湖区文三路259号 3幢501', li],
  ['浙江杭州西湖区文三路259号，3幢501，李白收，+86 138-0000-1111', li],
  ['李白13800001111浙江省 杭州市 西湖区 文三路259号 3幢501', li],
  ['收货人：李白\n手机号码：13800001111\n所在地区：浙江省杭州市西湖区\n详细地址：文三路259号 3幢501', li],
  ['详细地址 浙江省杭州市西湖区文三路259号 3幢501 电话138 0000 1111 收件人 李白', li],
  ['李白，１３８００００１１１１，浙江省，杭州市，西湖区，文三路259号 3幢501', li],
  ['阿不都热依木•买买提 13800001111 浙江省杭州市西湖区文三路259号 3幢501', { ...li, consignee: '阿不都热依木·买买提' }],
  ['王小明 北京市朝阳区上海路8号', { consignee: '王小明', mobile: '', district: 110105, address: '上海路8号' }],
  ['湖北省仙桃市沔街1号', { consignee: '', city: 429000, district: 429004, address: '沔街1号', confidence: 0.5 }],
  ['新疆乌鲁木齐市天山区解放路3号', { province: 650000, district: 650102 }],
  ['广东省东莞市长安镇振安路6号', { district: 441904, address: '振安路6号' }],
  ['13800001111 朝阳区建国路88号', { is_recognized: true, district: undefined, address: '朝阳区建国路88号' }],
  ['在吗', { is_recognized: false }],
])('%j is understood', async (text, expected) => {
  expect(await userParseAddress({ text })).toMatchObject(expected)
})
