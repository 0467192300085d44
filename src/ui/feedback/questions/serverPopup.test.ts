import { beforeEach, expect, test, vi } from 'vitest'
import { ApiError } from '~/api/client/request'
import { showConfirmDialog } from '../confirm'
import { takeToast } from '../testing'
import { withLoadingAndQuestions } from './serverPopup'

vi.mock(import('../confirm'))
const ask = vi.mocked(showConfirmDialog)
beforeEach(() => {
  ask.mockReset()
  takeToast()
})

const cancel = { type: 'cancel', text: '再想想' }
const confirm = { type: 'confirm', text: '同意', params: { agree: 1 } }

/** A back end that responds with the question `body` until the request contains `agree`. */
const validation = (body: unknown) => async (agreed: object) => {
  if ('agree' in agreed) return `sent with ${JSON.stringify(agreed)}`
  throw new ApiError('需要确认', 1, { type: 'pop', body })
}

test.each([
  ['a list of buttons', { title: '提示', content: '运费较高', buttons: [cancel, confirm] }],
  ['buttons under any keys', { title: '提示', content: '运费较高', buttons: { 7: cancel, b: confirm } }],
  [
    'a first button that adds nothing to the request',
    { title: '提示', content: '运费较高', buttons: [cancel, { ...confirm, params: {} }, confirm] },
  ],
])("agreeing to the back end's question sends the request again with the button's `params`: %s", async (_, body) => {
  ask.mockResolvedValue(true)
  expect(await withLoadingAndQuestions(validation(body))).toBe('sent with {"agree":1}')
  expect(ask).toHaveBeenCalledExactlyOnceWith({ title: '提示', content: '运费较高', cancelText: '再想想', confirmText: '同意' })
})

test("declining the back end's question sends nothing more", async () => {
  ask.mockResolvedValue(false)
  expect(await withLoadingAndQuestions(validation({ buttons: [confirm] }))).toBeUndefined()
  expect(ask).toHaveBeenCalledExactlyOnceWith({
    title: '',
    content: '需要确认',
    cancelText: '我知道了',
    confirmText: '同意',
  })
})

test.each([
  ['我知道了', []],
  ['好的', [{ text: '好的' }, { ...confirm, params: undefined }]],
])('a question of the back end without a confirm button is a notice, closed with %s', async (text, buttons) => {
  ask.mockResolvedValue(true)
  expect(await withLoadingAndQuestions(validation({ content: '仓库盘点中', buttons }))).toBeUndefined()
  expect(ask).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ cancelText: null, confirmText: text }))
})

test.each([{ type: 'pop', body: {} }, { type: 'pop' }, { type: 'toast', body: { title: '提示' } }, undefined])(
  'a refusal without a question shows a toast: %j',
  async (data) => {
    const refused = async () => Promise.reject(new ApiError('库存不足', 1, data))
    expect(await withLoadingAndQuestions(refused)).toBeUndefined()
    expect(takeToast()).toBe('库存不足')
    expect(ask).not.toHaveBeenCalled()
  },
)
