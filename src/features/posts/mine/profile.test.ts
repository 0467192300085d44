import { beforeEach, expect, test, vi } from 'vitest'
import { userGetBaseInfo } from '~/api/account/account'
import { uploadUploadImage } from '~/api/content/upload'
import { sendPhoto } from '~/ui/photo/sendPhoto'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { ProfileEdit } from './profile'

vi.mock(import('~/ui/photo/sendPhoto'))

beforeEach(async () => {
  startMockBackEnd()
  await signInAs('13800001110')
})

test('a profile can be saved with only an avatar, but not empty', async () => {
  const profile = new ProfileEdit({ nickname: '', avatar: '' })
  expect(await profile.save()).toBe(false)
  expect(profile.failure).toBe('请输入昵称')
  const picture = await uploadUploadImage(new Blob(['face'], { type: 'image/png' }))
  vi.mocked(sendPhoto).mockResolvedValue(picture)
  await profile.choosePicture()
  expect(await profile.save()).toBe(true)
  expect((await userGetBaseInfo({})).user.avatar).toBe(picture.url)
})
