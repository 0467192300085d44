import { beforeEach, expect, test, vi } from 'vitest'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { fillInRealName } from './fillInRealName'
import { openRealNameEditorPage } from './identity/openers'
import { openRealNameListPage } from './openers'

vi.mock(import('./identity/openers'))
vi.mock(import('./openers'))
beforeEach(startMockBackEnd)

test.each([
  ['without a verified name, the form opens directly', '13800001110', openRealNameEditorPage],
  ['with verified names, their list opens', '13800001111', openRealNameListPage],
])('%s', async (_, mobile, page) => {
  await signInAs(mobile)
  await fillInRealName()
  expect([openRealNameEditorPage, openRealNameListPage].filter((one) => vi.mocked(one).mock.calls.length)).toEqual([page])
  vi.clearAllMocks()
})
