import { beforeEach, expect, test, vi } from 'vitest'
import { UserFacingError } from '~/device/UserFacingError'
import { takeToast } from '~/ui/feedback/testing'
import { redrawPhoto } from '~/ui/photo/editing/redraw'
import { shrinkingFailed } from '~/ui/photo/encodeWithin'
import { qq } from '~backend/otherApps/qq'
import { weChat } from '~backend/otherApps/weChat'
import { shareToQQ } from './qq'
import { shareToWeChat } from './share'

vi.mock(import('~/ui/photo/editing/redraw'))

const share = vi.spyOn(weChat, 'share')

beforeEach(() => {
  vi.resetAllMocks()
  share.mockResolvedValue()
  takeToast()
})

const card = { title: '兔子抱枕', path: 'pages/goods/index' }

const cover = new Blob([new Uint8Array(200_000)])

test("a WeChat card isn't shared if its picture stays too large", async () => {
  vi.mocked(redrawPhoto).mockRejectedValue(new UserFacingError(shrinkingFailed))
  await shareToWeChat({ ...card, cover })
  expect([takeToast(), share.mock.calls]).toEqual(['图片过大，压缩失败', []])
})

test.each([
  ['never arrives', 'https://pictures.test/1.png'],
  ['cannot be drawn', cover],
])('a WeChat card is shared without its picture if that %s', async (_, cover) => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  vi.mocked(redrawPhoto).mockRejectedValue(new UserFacingError('图片处理失败'))
  await shareToWeChat({ ...card, cover })
  expect(share.mock.calls[0]?.[0]).toMatchObject({ title: card.title, miniProgramPath: card.path })
  expect(share.mock.calls[0]?.[0]).not.toHaveProperty('imageUrl')
})

test.each([
  ['if WeChat refuses a card, its message is shown', 'WeChat error (-3)', 'WeChat error (-3)'],
  ['cancelling in WeChat shows no message', 'User cancelled', undefined],
  ['sharing another card instead shows no message', 'Request superseded by new request', undefined],
])('%s', async (_, failure, says) => {
  share.mockRejectedValue(new Error(failure))
  await shareToWeChat(card)
  expect(takeToast()).toBe(says)
})

test.each<[what: string, asked: { summary?: string; picture?: string }, shared: object]>([
  [
    'QQ receives the name and picture of an item',
    { summary: '抱枕', picture: 'https://img.test/1.png' },
    { summary: '抱枕', imageUri: 'https://img.test/1.png' },
  ],
  ['QQ receives neither an empty name nor an invalid picture URL', { summary: '', picture: 'https://[' }, {}],
  ['QQ receives an empty URL if there is no picture', { summary: '抱枕' }, { summary: '抱枕', imageUri: '' }],
])('%s, after the app has registered', async (_, card, shared) => {
  const calls: unknown[][] = []
  for (const name of ['setIsPermissionGranted', 'registerApp', 'shareWebpage'] as const)
    vi.spyOn(qq, name).mockImplementation(async (options: object) => void calls.push([name, options]))
  await shareToQQ({ ...card, targetUrl: 'https://m.test/goods/1.html' })
  expect(calls).toEqual([
    ['setIsPermissionGranted', { granted: true }],
    ['registerApp', { appId: expect.any(String), universalLink: expect.any(String) }],
    ['shareWebpage', { scene: 0, title: '澄岫市集', ...shared, targetUrl: 'https://m.test/goods/1.html', extInt: 0 }],
  ])
})
