import { beforeEach, expect, test, vi } from 'vitest'
import { userGetUserAuthListByUid } from '~/api/account/userAuth'
import { expressUploadCustomsCertificate } from '~/api/content/upload'
import { identityStatus } from '~/stores/user/userAuthTips'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { sendPhoto } from '~/ui/photo/sendPhoto'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { RealNameEditor } from './RealNameEditor'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/ui/photo/sendPhoto'))

const libai = { name: '李白', number: '110101199003077213', hasAgreed: true }
const picture = new File(['…'], 'card.png', { type: 'image/png' })

beforeEach(async () => {
  startMockBackEnd()
  await signInAs('13800001110')
  identityStatus.set(undefined)
  vi.mocked(sendPhoto).mockImplementation(async () => expressUploadCustomsCertificate(picture))
})

const editorWith = (
  written: Parameters<RealNameEditor['update']>[0],
  ...[record]: ConstructorParameters<typeof RealNameEditor>
) => {
  const editor = new RealNameEditor(record)
  editor.update(written)
  return editor
}

test.each([
  [{ name: '', number: '' }, '请输入真实姓名'],
  [{ number: '', hasAgreed: false }, '请输入身份证号'],
  [{ hasAgreed: false }, '为了保障您的合法权益，请先阅读并同意用户协议和隐私政策'],
  [{}, '请上传身份证照片'],
  [{ number: '110101199003077214' }, '身份证号有误，请核对', false],
])("an identity with %o isn't saved, and a toast says: %s", async (change, message, force_upload_idcard = true) => {
  identityStatus.set({ force_upload_idcard, my_tips: false, user_auth_tips: false })
  const editor = editorWith({ ...libai, ...change })
  expect(await editor.save()).toBeFalsy()
  expect(takeToast()).toBe(message)
  expect(await userGetUserAuthListByUid({})).toEqual([])
})

test('ID card photos need both sides, and the first ones earn points', async () => {
  const editor = editorWith(libai)
  await editor.addPhoto('front')
  expect(await editor.save()).toBeFalsy()
  expect(takeToast()).toBe('上传身份证需要人像面和国徽面一起上传')

  await editor.addPhoto('back')
  expect(await editor.save()).toBe(true)
  expect(vi.mocked(showConfirmDialog).mock.lastCall?.[0].content).toContain('100积分')
  const [record] = await userGetUserAuthListByUid({})
  expect(record?.idcard_imgs).toEqual([editor.photos.front?.url, editor.photos.back?.url])

  const again = editorWith({ hasAgreed: true, name: '李太白' }, record)
  expect(await again.save()).toBe(true)
  expect(await userGetUserAuthListByUid({})).toEqual([{ ...record, idcard_name: '李太白' }])
})

test('a failed upload keeps the previous photo', async () => {
  const editor = editorWith(libai)
  await editor.addPhoto('front')
  const { front } = editor.photos
  vi.mocked(sendPhoto).mockResolvedValue(undefined)
  await editor.addPhoto('front')
  expect(editor.photos.front).toEqual(front)
})

test('a record with an invalid photo URL can still be edited', () => {
  const record = { id: '1', idcard_name: '李白', idcard_num: libai.number, is_default: 1, idcard_imgs: ['https://', '/a/b.png'] }
  expect(new RealNameEditor(record).photos).toMatchObject({ front: { key: '' }, back: { key: 'a/b.png' } })
})
