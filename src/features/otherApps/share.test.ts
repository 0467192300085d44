import { beforeEach, expect, test, vi } from 'vitest'
import { feedback } from '~/ui/feedback/feedback'
import { shrinkImageForUpload } from '~/ui/photo/shrink'
import { showFriendPicker } from './openers'
import { shareToWeChat } from './share'

vi.mock('./openers')
vi.mock('~/ui/photo/shrink')

beforeEach(() => {
  vi.resetAllMocks()
  vi.mocked(showFriendPicker).mockResolvedValue('done')
})

const card = { title: '兔子抱枕', path: 'pages/goods/index' }

test('a picture that stays too large keeps the card back, and one that never arrives does not', async () => {
  vi.mocked(shrinkImageForUpload).mockRejectedValue(new Error('…'))
  await shareToWeChat({ ...card, cover: new Blob(['…']) })
  expect([feedback.toast?.text, vi.mocked(showFriendPicker).mock.calls]).toEqual(['图片过大，压缩失败', []])
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  await shareToWeChat({ ...card, cover: 'https://pictures.test/1.png' })
  expect(showFriendPicker).toHaveBeenCalledWith({
    app: 'wechat',
    card: { title: card.title, picture: undefined, target: card.path },
  })
})
