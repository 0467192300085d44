import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { openActionLink } from '~/navigation/links'
import { showConfirmDialog } from '~/ui/feedback/confirm'

const loadingLimit = 10_000
const hasPicture = 2
const canGoOn = 3

/** The one video that plays in the whole app. */
let currentPlayingVideo: ManagedVideoPlayer | undefined

/**
 * Plays one video while it is on show. What the user or the host wants outlives a rest: a video that the app paused,
 * because its page was covered or the app left, goes on by itself; one that the user paused does not.
 */
export class ManagedVideoPlayer {
  /** Has shown a picture of its own; until then the cover stands in. */
  initialised = false
  playing = false
  /** Plays, but waits for the network. */
  buffering = false
  /** The stream broke off. */
  broken = false
  /** Times are in seconds. */
  position: number
  duration = 0
  bufferedTo = 0
  private element?: HTMLVideoElement
  private isShown = false
  /** What the element still waits for will not come any more. */
  private hasFailed = false

  constructor(
    readonly url: string,
    private isWanted = false,
    startAt = 0,
  ) {
    this.position = startAt
    makeState(this)
  }

  /** Follows what the element does. Answers how to let go of it. */
  attach(element: HTMLVideoElement) {
    const events = ['play', 'playing', 'pause', 'waiting', 'canplay', 'timeupdate', 'durationchange', 'progress', 'error']
    for (const event of events) element.addEventListener(event, this.follow)
    if (element.readyState < hasPicture && this.position) element.currentTime = this.position
    this.element = element
    return () => {
      this.hide()
      for (const event of events) element.removeEventListener(event, this.follow)
      if (!element.isConnected) release(element)
    }
  }

  play() {
    this.isWanted = true
    if (this.isShown) this.start()
  }

  pause() {
    this.isWanted = false
    this.element?.pause()
  }

  seek(position: number) {
    this.position = position
    if (this.element) this.element.currentTime = position
  }

  show() {
    if (this.isShown) return
    this.isShown = true
    if (this.isWanted) this.start()
  }

  hide() {
    this.isShown = false
    this.element?.pause()
    if (currentPlayingVideo === this) currentPlayingVideo = undefined
  }

  private async start() {
    const { element } = this
    if (!element) return
    console.debug(`[VideoWidget] == play ${this.url} ==`)
    if (currentPlayingVideo !== this) currentPlayingVideo?.giveWayTo(this)
    currentPlayingVideo = this
    if (this.hasFailed || element.error) this.loadAnew(element)
    const tooLate = this.initialised ? undefined : setTimeout(this.fail, loadingLimit, '视频加载超时，请稍后重试')
    try {
      await element.play()
    } catch (error) {
      const { name } = error as Error
      if (name === 'NotAllowedError') this.pause()
      else if (name !== 'AbortError') this.fail('视频加载失败，请稍后重试', error)
    } finally {
      clearTimeout(tooLate)
    }
  }

  /** Of two videos on one page the later is wanted. One on the page underneath goes on when that page shows again. */
  private giveWayTo(other: ManagedVideoPlayer) {
    if (this.element?.closest('main') === other.element?.closest('main')) this.isWanted = false
    this.element?.pause()
  }

  private loadAnew(element: HTMLVideoElement) {
    const { position } = this
    this.hasFailed = false
    this.initialised = false
    element.load()
    element.currentTime = position
  }

  private async fail(reason: string, error?: unknown) {
    writeUserLog(`[Video] ${this.url} ${reason}`, error)
    this.hasFailed = true
    this.pause()
    if (!this.isShown) return
    const elsewhere = await showConfirmDialog({ title: '播放失败', content: reason, confirmText: '其他播放方式' })
    if (elsewhere) openActionLink(`vo://mall/http?${new URLSearchParams({ url: new URL(this.url, location.href).href })}`)
  }

  private follow({ type }: Event) {
    const { element } = this
    if (!element) return
    this.playing = !element.paused
    this.buffering = this.playing && element.readyState < canGoOn
    this.broken = element.error !== null
    if (type === 'error') console.debug(`[Video] error msg = ${element.error?.message}`)
    if (type === 'playing') this.initialised = true
    if (element.readyState >= hasPicture) this.position = element.currentTime
    this.duration = Number.isFinite(element.duration) ? element.duration : 0
    this.bufferedTo = element.buffered.length ? element.buffered.end(element.buffered.length - 1) : 0
  }
}

/** Frees the decoder at once instead of when the browser tidies up. */
function release(element: HTMLVideoElement) {
  element.removeAttribute('src')
  element.load()
}
