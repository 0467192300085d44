import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { ManagedVideoPlayer } from './ManagedVideoPlayer'

vi.mock(import('~/ui/feedback/confirm'), () => ({ showConfirmDialog: vi.fn(async () => false) }))

/** Behaves like a browser's video element: `play` waits for data, and `pause` ends that wait. */
class FakeVideo extends EventTarget {
  paused = true
  readyState = 0
  currentTime = 0
  duration = 8
  error: object | null = null
  buffered = { length: 0 }
  isConnected = true
  private waiting?: { resolve: () => void; reject: (error: Error) => void }

  constructor(private readonly page: string) {
    super()
  }
  load = vi.fn(() => {
    this.readyState = 0
    this.error = null
  })
  closest = () => this.page
  play() {
    this.paused = false
    this.dispatchEvent(new Event('play'))
    if (this.readyState) return Promise.resolve()
    return new Promise<void>((resolve, reject) => {
      this.waiting = { resolve, reject }
    })
  }
  pause() {
    this.waiting?.reject(new DOMException('', 'AbortError'))
    this.paused = true
    this.dispatchEvent(new Event('pause'))
  }
  arrive() {
    this.readyState = 4
    this.waiting?.resolve()
    if (!this.paused) this.dispatchEvent(new Event('playing'))
  }
  breakOff() {
    this.error = {}
    this.dispatchEvent(new Event('error'))
  }
}

function open({ page = 'home', autoPlay = false, url = '/a.mp4' } = {}) {
  const video = new FakeVideo(page)
  const player = new ManagedVideoPlayer(url, autoPlay)
  const leave = player.attach(video as unknown as HTMLVideoElement)
  leavings.push(leave)
  player.show()
  return { video, player }
}

const leavings: (() => void)[] = []
beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  for (const leave of leavings.splice(0)) leave()
  vi.clearAllMocks()
})

test('only the later of two videos on a page plays, even after being covered', () => {
  const videos = [open({ autoPlay: true }), open({ autoPlay: true })]
  for (const { video } of videos) video.arrive()
  const playing = () => videos.map(({ player }) => player.isPlaying)
  expect(playing()).toEqual([false, true])
  for (const { player } of videos) player.hide()
  expect(playing()).toEqual([false, false])
  for (const { player } of videos) player.show()
  expect(playing()).toEqual([false, true])
})

test('a video that is covered while loading plays only once it is visible', () => {
  const { video, player } = open({ autoPlay: true })
  player.hide()
  video.arrive()
  expect(player.isPlaying).toBe(false)
  player.show()
  expect(player.isPlaying).toBe(true)
})

test('a video that the user paused stays paused when the app returns', () => {
  const { video, player } = open({ autoPlay: true })
  video.arrive()
  player.pause()
  player.hide()
  player.show()
  expect(player.isPlaying).toBe(false)
})

test('a video continues when the page with another video above it closes', () => {
  const below = open({ autoPlay: true })
  below.video.arrive()
  const above = open({ page: 'full screen', autoPlay: true })
  above.video.arrive()
  expect(below.player.isPlaying).toBe(false)
  below.player.hide()
  above.player.hide()
  below.player.show()
  expect(below.player.isPlaying).toBe(true)
})

test('if the browser refuses autoplay, a video shows its play button and no error', async () => {
  vi.spyOn(FakeVideo.prototype, 'play').mockRejectedValueOnce(new DOMException('', 'NotAllowedError'))
  const { video, player } = open({ autoPlay: true })
  await vi.runAllTimersAsync()
  expect(player.isPlaying).toBe(false)
  expect(showConfirmDialog).not.toHaveBeenCalled()
  video.arrive()
  player.play()
  expect(player.isPlaying).toBe(true)
})

test("a video that doesn't load fails after ten seconds, silently if out of view", async () => {
  const { video, player } = open()
  player.play()
  await vi.advanceTimersByTimeAsync(9_999)
  expect(showConfirmDialog).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ content: '视频加载超时，请稍后重试' }))
  expect(player.isPlaying).toBe(false)
  expect(video.load).not.toHaveBeenCalled()

  player.play()
  expect(video.load).toHaveBeenCalledOnce()
  player.hide()
  await vi.advanceTimersByTimeAsync(20_000)
  expect(showConfirmDialog).toHaveBeenCalledTimes(1)
})

test("an interrupted video that doesn't load again fails after ten seconds, too", async () => {
  const { video, player } = open({ autoPlay: true })
  video.arrive()
  await vi.advanceTimersByTimeAsync(20_000)
  video.breakOff()
  expect(player.isBroken).toBe(true)
  player.play()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(showConfirmDialog).toHaveBeenCalledWith(expect.objectContaining({ content: '视频加载超时，请稍后重试' }))
})
