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
import { signInAs, startMockBackEnd } from '../../testing.ts'

beforeEach(startMockBackEnd)

const lake = { province: 330000, city: 330100, district: 330106 }
const filled = (changes: Partial<ShippingAddress> = {}) => ({
  ...shippingAddress({ consignee: '李白', mobile: '+86 138-0000 1111', address: '文三路1号', ...lake }),
  ...changes,
})
const defaults = async () => (await userGetAddress({})).map(({ id, is_default }) => [id, is_default])

test('an address saves a region chosen level by level, and returns its names', async () => {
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

test('exactly one address is the default after adding, changing and deleting', async () => {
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
])('saving an address with %o is refused', async (changes, message) => {
  await signInAs('13800001110')
  await expect(userSaveAddress(filled(changes))).rejects.toThrow(message)
  expect(await userGetAddress({})).toEqual([])
})

test("a shopper can't change or delete another shopper's address", async () => {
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
  // Shortened regions, and streets named like a region
  ['北京 大兴 荣华南路10号 李白', { district: 110115, address: '荣华南路10号' }],
  ['上海静安南京西路1266号', { district: 310106, address: '南京西路1266号' }],
  ['广州天河北路183号', { city: 440100, district: undefined, address: '广州天河北路183号' }],
  ['青岛市南区香港中路40号', { district: 370202, address: '香港中路40号' }],
  ['昆山市花桥镇绿地大道231弄', { city: 320500, district: 320583, address: '花桥镇绿地大道231弄' }],
  ['昆山花桥绿地大道231弄 李白', { district: 320583, address: '花桥绿地大道231弄' }],
  ['太仓 城厢镇 上海东路1号', { district: 320585, address: '城厢镇 上海东路1号' }],
  ['高平安 13800001111 科技园3栋', { consignee: '高平安', district: undefined }],
  ['湖南湘潭建设南路1号', { city: 430300, district: undefined }],
  ['云南大理人民路1号', { district: 532901, address: '人民路1号' }],
  ['吉林延边州延吉市人民路1号', { district: 222401, address: '人民路1号' }],
  ['杭州市富阳市银湖街道', { district: 330111, address: '银湖街道' }],
  ['合肥高新区望江西路800号', { district: 340171, address: '望江西路800号' }],
  ['海南省 省直辖县级行政单位 琼海市 博鳌镇', { district: 469002, address: '博鳌镇' }],
  ['文三路259号3幢501，浙江杭州西湖区', { district: 330106, address: '文三路259号3幢501' }],
  // Places that aren't an official district
  ['李白 13800001111 深圳科技园3栋', { consignee: '李白', city_name: '深圳市', district: undefined, address: '深圳科技园3栋' }],
  ['北京亦庄荣华中路10号', { city: 110100, district: undefined }],
  ['王长沙 13800001111 张江高科技园', { consignee: '王长沙', city: undefined }],
  // Other ways to write the recipient
  ['收件：李白 13800001111 杭州西湖区文三路259号', { consignee: '李白', address: '文三路259号' }],
  ['收货 李白 13800001111 收货地址 杭州西湖区文三路259号', { consignee: '李白', address: '文三路259号' }],
  ['Grace Wang 13800001111 上海市长宁区愚园路1107号', { consignee: 'Grace Wang', address: '愚园路1107号' }],
  ['包头昆都仑区钢铁大街30号 乌云其木格 13800001111', { consignee: '乌云其木格', address: '钢铁大街30号' }],
  ['宁波市鄞州区天童南路666号 张伟/李娜 13800001111', { consignee: '张伟', address: '天童南路666号' }],
  ['杭州市西湖区文三路259号502室李国栋13800001111', { consignee: '李国栋', address: '文三路259号502室' }],
  ['丰巢柜 北京昌平龙泽苑12号楼 郭襄 13800001111 谢谢', { consignee: '郭襄', address: '龙泽苑12号楼' }],
  ['收件人：腾飞科技有限公司（李工）\n电话：13800001111\n深圳市宝安区宝源路', { consignee: '李工', address: '宝源路' }],
  ['帮忙寄给李白 13800001111，杭州西湖区文三路259号', { consignee: '李白', address: '文三路259号' }],
  ['何静 (手机)13098765432 杭州西湖区文三路259号', { consignee: '何静', mobile: '13098765432' }],
  ['上海市长宁区愚园路1107号 13800001111 转 Amy 收', { consignee: 'Amy', address: '愚园路1107号' }],
  ['13800001111 上海市长宁区愚园路1107号 Coco', { consignee: 'Coco', address: '愚园路1107号' }],
  ['【默认】小美 13800001111 上海市长宁区愚园路1107号', { consignee: '小美', address: '愚园路1107号' }],
  [
    '李白(备用 13900002222) 13800001111 杭州西湖区文三路',
    { mobile: '13800001111', address: expect.stringContaining('13900002222') },
  ],
  // Where and when to deliver
  ['全家便利店 漕河泾店 上海市徐汇区虹漕路1号', { address: '全家便利店 漕河泾店 虹漕路1号' }],
  ['菜鸟驿站自取：杭州西湖区文三路259号', { address: '菜鸟驿站自取 文三路259号' }],
  ['李白 13800001111 杭州西湖区文三路259号 谢谢！周末别送', { address: '文三路259号 周末别送' }],
  // Text that isn't part of the address
  ['📍杭州西湖区文三路259号📱13800001111👤李白', { consignee: '李白', address: '文三路259号' }],
  [
    '寄给：小美\n联系方式：138****1111\n成都市武侯区天府三街199号 028-86123456\n邮编：610041',
    { consignee: '小美', mobile: '', address: '天府三街199号', confidence: 0.75 },
  ],
  ['李白[1111] 13800001111转1111 杭州西湖区文三路259号 310012', { consignee: '李白', address: '文三路259号' }],
  ['13800001111 浙江省杭州市西湖区文三路259号', { consignee: '', confidence: 0.5 }],
  ['13800001111 朝阳区建国路88号', { is_recognized: true, district: undefined, address: '朝阳区建国路88号' }],
  ['在吗', { is_recognized: false }],
])('the address form recognises %j', async (text, expected) => {
  expect(await userParseAddress({ text })).toMatchObject(expected)
})

test.each([
  '香港銅鑼灣渣甸街5号 李小姐 9123 4567',
  '陳大文 +852 9123 4567 九龍旺角彌敦道600號',
  '臺北市大安區忠孝東路45號 0912-345-678',
  '收货人：李白\n所在地区：澳门特别行政区\n详细地址：新马路1号',
])('the address form says that no parcels go to %j', async (text) => {
  await expect(userParseAddress({ text })).rejects.toThrow('目前只能寄到中国大陆')
})

test.each(['重庆市九龙坡区石桥铺1号', '上海市 香港新村5号 李白 13800001111', '九龙坡 石桥铺1号', '青岛 香港中路40号'])(
  'the address form accepts %j, which only sounds far away',
  async (text) => {
    await expect(userParseAddress({ text })).resolves.toBeDefined()
  },
)
