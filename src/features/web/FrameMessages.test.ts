import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FrameMessages } from './FrameMessages'

const contentWindow = {}
const activation = { isActive: false }
const frame = { contentWindow, blur: vi.fn() } as unknown as HTMLIFrameElement
const handleMessage = vi.fn((_: MessageEvent, _isTapped: boolean) => true)
const messages = new FrameMessages({ dependsOnTap: () => true, handleMessage }, () => frame)
const send = () => messages.receive({ source: contentWindow } as MessageEvent)
const allowed = () => handleMessage.mock.calls.map(([, isTapped]) => isTapped)

beforeEach(() => {
  vi.useFakeTimers()
  handleMessage.mockClear()
  // The page always takes the focus back at once.
  vi.stubGlobal('document', { activeElement: frame })
  vi.stubGlobal('navigator', { userActivation: activation })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('a web page that takes the focus without a tap is allowed nothing', async () => {
  activation.isActive = false
  await send()
  expect(allowed()).toEqual([false])
})

test('a tap in a web page allows one request, even if the page takes the focus back', async () => {
  activation.isActive = true
  await send()
  const second = send()
  // The browser forgets the tap five seconds later.
  await vi.advanceTimersByTimeAsync(5000)
  activation.isActive = false
  await vi.advanceTimersByTimeAsync(1000)
  await second
  expect(allowed()).toEqual([true, false])
})
