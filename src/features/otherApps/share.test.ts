import { beforeEach, expect, test, vi } from 'vitest'
import { SaidError } from '~/device/SaidError'
import { feedback } from '~/ui/feedback/feedback'
import { redrawPhoto } from '~/ui/photo/editing/redraw'
import { shrinkingFailed } from '~/ui/photo/encodeWithin'
import { showFriendPicker } from './openers'
import { shareToWeChat } from './share'

vi.mock('./openers')
vi.mock('~/ui/photo/editing/redraw')

beforeEach(() => {
  vi.resetAllMocks()
  vi.mocked(showFriendPicker).mockResolvedValue('done')
})

const card = { title: '兔子抱枕', path: 'pages/goods/index' }

const cover = new Blob([new Uint8Array(200_000)])

test('a picture that stays too large keeps the card back', async () => {
  vi.mocked(redrawPhoto).mockRejectedValue(new SaidError(shrinkingFailed))
  await shareToWeChat({ ...card, cover })
  expect([feedback.toast?.text, vi.mocked(showFriendPicker).mock.calls]).toEqual(['图片过大，压缩失败', []])
})

test.each([
  ['never arrives', 'https://pictures.test/1.png'],
  ['cannot be drawn', cover],
])('a picture that %s is left out of the card', async (_, cover) => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  vi.mocked(redrawPhoto).mockRejectedValue(new SaidError('图片处理失败'))
  await shareToWeChat({ ...card, cover })
  expect(showFriendPicker).toHaveBeenCalledWith({
    app: 'wechat',
    card: { title: card.title, picture: undefined, target: card.path },
  })
})
