import { expect, test, vi } from 'vitest'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { changeAvatar } from './changeAvatar'

vi.mock(import('~/ui/feedback/confirm'))
vi.mock(import('~/ui/photo/sendPhoto'), () => ({ pickPhoto: async () => new File(['face'], 'face.png', { type: 'image/png' }) }))
vi.mock('~/ui/photo/shrink', () => ({ shrinkImageForUpload: async (photo: File) => photo }))

test("if the profile can't reload after an avatar upload, a toast says why", async () => {
  const market = startMockBackEnd()
  await signInAs('13800001111')
  market.faults = [{ path: '/User/getPersonalInfo', kind: 'refuse', message: '系统繁忙' }]
  await changeAvatar()
  expect(takeToast()).toBe('系统繁忙')
  expect(showConfirmDialog).not.toHaveBeenCalled()
})
