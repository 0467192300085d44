import { expect, test, vi } from 'vitest'
import { readForeignClipboardText } from '~/device/clipboard'
import { lookUpLinkedGoods } from '~/features/search/linkedGoods'
import { feedback, showToastMessage } from '~/ui/feedback/feedback'
import { checkClipboardForGoodsLink } from './copiedLink'

vi.mock(import('~/device/clipboard'))
vi.mock(import('~/features/search/linkedGoods'))

test('a refused copied link is looked up at each return, but reported once', async () => {
  const copy = (id: number) => vi.mocked(readForeignClipboardText).mockResolvedValue(`https://kojika-gama.test/items/${id}`)
  const lookUp = vi.mocked(lookUpLinkedGoods).mockRejectedValue(new Error('refused'))
  const hasToast: boolean[] = []
  for (const id of [1, 1, 1, 2, 1]) {
    copy(id)
    showToastMessage('')
    const toastBefore = feedback.toast
    await checkClipboardForGoodsLink()
    hasToast.push(feedback.toast !== toastBefore)
  }
  expect([lookUp.mock.calls.length, hasToast]).toEqual([5, [true, false, false, true, false]])
})
