import { expect, test, vi } from 'vitest'
import { files } from '~/device/files'
import { preferences } from '~/device/preferences'
import { pictureHistory } from '~/stores/search/pictureHistory'
import { searchHistory } from '~/stores/search/searchHistory'
import { userStore } from '~/stores/user/user'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { closeAccount } from './closeAccount'

const runSql = vi.hoisted(() => vi.fn(async () => []))
vi.mock(import('~/device/database'), () => ({ runSql }))

test("closing an account deletes the user's data on the phone, not that of others", async () => {
  const market = startMockBackEnd()
  await signInAs('13800002220')
  searchHistory.add('手表')
  await signInAs('13800001110')
  const user = userStore.currentUserId
  searchHistory.add('戒指')
  await pictureHistory.add('ring', new Blob(['ring']))
  const removed = vi.spyOn(files, 'remove')

  market.faults = [{ path: '/User/setDisable', kind: 'refuse', times: 1 }]
  await expect(closeAccount()).rejects.toThrow()
  expect(searchHistory.keywords).toEqual(['戒指'])

  await closeAccount()
  expect(preferences.names.filter((name) => name.endsWith(user))).toEqual([])
  expect(removed).toHaveBeenCalledWith(expect.stringMatching(/^search_image_history/))
  await vi.waitFor(() => expect(runSql).toHaveBeenCalledWith(expect.stringMatching(/^DELETE/), [user]))
  await signInAs('13800002220')
  expect(searchHistory.keywords).toEqual(['手表'])
})
