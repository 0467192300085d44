import { afterEach, expect, test, vi } from 'vitest'
import { privacy } from '~/stores/user/privacy'
import { takeToast } from '../testing'
import { copyTextToClipboard } from './copyTextToClipboard'

afterEach(() => {
  privacy.allowClipboard(true)
  takeToast()
})

const clipboardThat = (writeText: () => Promise<void>) => {
  vi.stubGlobal('navigator', { clipboard: { writeText } })
  vi.stubGlobal('HTMLElement', class {})
  vi.stubGlobal('document', {
    createElement: () => ({ style: {}, select() {}, remove() {} }),
    body: { append() {} },
    execCommand: () => false,
  })
}

test.each([
  ['copying a text works, and a toast says so', true, true, '内容已复制'],
  ['copying a text says if the browser refuses', true, false, '复制失败，请长按文字复制'],
  ['copying a text asks for the privacy setting that forbids it', false, true, '请在隐私设置中开启剪贴板读取权限'],
])('%s', async (_, isAllowed, works, words) => {
  const writeText = vi.fn(() => (works ? Promise.resolve() : Promise.reject()))
  clipboardThat(writeText)
  privacy.allowClipboard(isAllowed)
  expect(await copyTextToClipboard('AB12')).toBe(isAllowed && works)
  expect(takeToast()).toBe(words)
  expect(writeText).toHaveBeenCalledTimes(isAllowed ? 1 : 0)
})

test('copying a text without a message shows no toast', async () => {
  clipboardThat(() => Promise.resolve())
  expect(await copyTextToClipboard('AB12', null)).toBe(true)
  expect(takeToast()).toBeUndefined()
})
