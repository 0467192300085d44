import { beforeEach, expect, test } from 'vitest'
import { userGetPersonalInfo } from '~/api/account/account'
import { userDelUserAuthById, userGetUserAuthListByUid, userSaveUserAuth } from '~/api/account/userAuth'
import { userGetAsyncConfig } from '~/api/content/config'
import { expressUploadCustomsCertificate } from '~/api/content/upload'
import { signInAs, startMockBackEnd } from '../../testing.ts'

let market: ReturnType<typeof startMockBackEnd>
beforeEach(() => {
  market = startMockBackEnd()
})

const libai = { idcard_name: '李白', idcard_num: '110101199003077213' }
const picture = new File(['…'], 'card.png', { type: 'image/png' })
const photos = async () => [
  (await expressUploadCustomsCertificate(picture)).key,
  (await expressUploadCustomsCertificate(picture)).key,
]
const knownAs = async () => {
  const { user_info, score_info } = await userGetPersonalInfo({})
  return { isVerified: user_info.is_auth, points: score_info.score, lacksPhotos: (await userGetAsyncConfig({}))?.user_auth_tips }
}

test('a name and number verify a newcomer, and photos of the card bring points once', async () => {
  await signInAs('13800001110')
  expect(await knownAs()).toEqual({ isVerified: false, points: 0, lacksPhotos: true })
  expect((await userSaveUserAuth(libai)).reward_text).toBe('')
  expect(await knownAs()).toEqual({ isVerified: true, points: 0, lacksPhotos: true })

  const [record] = await userGetUserAuthListByUid({})
  expect(record).toMatchObject({ ...libai, is_default: 1, idcard_imgs: [] })
  expect((await userSaveUserAuth({ ...libai, photos: await photos() }, record?.id)).reward_text).toContain('100积分')
  expect((await userSaveUserAuth({ ...libai, photos: await photos() }, record?.id)).reward_text).toBe('')
  expect(await knownAs()).toEqual({ isVerified: true, points: 100, lacksPhotos: false })
  for (const photo of (await userGetUserAuthListByUid({}))[0]?.idcard_imgs ?? []) expect(market.uploads.has(photo)).toBe(true)
})

test('an ID card that is saved again stays the payer and keeps its photos', async () => {
  await signInAs('13800001111')
  const recordsBefore = await userGetUserAuthListByUid({})
  const { idcard_name = '', idcard_num = '' } = recordsBefore[0] ?? {}
  await userSaveUserAuth(libai)
  await userSaveUserAuth({ idcard_name, idcard_num })
  const [payer, other] = await userGetUserAuthListByUid({})
  expect(payer).toEqual(recordsBefore[0])
  expect(other).toMatchObject({ ...libai, is_default: 0 })

  const sameKeys = payer?.idcard_imgs.map((url) => url.slice(1))
  await userSaveUserAuth({ idcard_name, idcard_num, is_default: true, photos: sameKeys }, payer?.id)
  expect((await userGetUserAuthListByUid({}))[0]).toEqual(payer)
  await userDelUserAuthById({ id: payer?.id ?? '' })
  expect(await userGetUserAuthListByUid({})).toEqual([{ ...other, is_default: 1 }])
})

test.each([
  [{ idcard_name: '' }, '请输入真实姓名'],
  [{ idcard_name: 'Li Bai' }, '请填写身份证上的姓名'],
  [{ idcard_num: ' ' }, '请输入身份证号'],
  [{ idcard_num: '110101199003077214' }, '身份证号有误'],
  [{ idcard_num: '110101900307721' }, '身份证号有误'],
  [{ idcard_num: '110101199002307216' }, '身份证号有误'],
  [{ photos: ['upload/one.png'] }, '一起上传'],
  [{ photos: ['upload/one.png', 'upload/one.png'] }, '同一面'],
  [{ photos: ['upload/one.png', 'upload/two.png'] }, '照片已失效'],
])('saving an identity with %o is refused', async (changes, message) => {
  await signInAs('13800001110')
  await expect(userSaveUserAuth({ ...libai, ...changes })).rejects.toThrow(message)
  expect(await userGetUserAuthListByUid({})).toEqual([])
})

test("a shopper can't change or delete another shopper's identity", async () => {
  await signInAs('13800001111')
  const id = (await userGetUserAuthListByUid({}))[0]?.id ?? ''
  await signInAs('13900002222')
  await expect(userSaveUserAuth(libai, id)).rejects.toThrow('实名信息不存在')
  await expect(userDelUserAuthById({ id })).rejects.toThrow('实名信息不存在')
  await signInAs('13800001111')
  expect((await userGetUserAuthListByUid({}))[0]?.idcard_name).not.toBe(libai.idcard_name)
})
