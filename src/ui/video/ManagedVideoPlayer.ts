import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { openActionLink } from '~/navigation/links'
import { showConfirmDialog } from '~/ui/feedback/confirm'

const loadingLimit = 10_000
const hasPicture = 2
const canGoOn = 3

let currentPlayingVideo: ManagedVideoPlayer | undefined

/** `broken`: loading was interrupted. */
type PlayState = 'paused' | 'playing' | 'buffering' | 'broken'

function stateOf({ paused, error, readyState }: HTMLVideoElement): PlayState {
  if (paused) return 'paused'
  if (error) return 'broken'
  return readyState < canGoOn ? 'buffering' : 'playing'
}

/** After a covered page or time in another app, the video continues by itself, unless the user has paused it. */
export class ManagedVideoPlayer {
  /** Whether the video has shown its first picture. Until then, its cover is visible. */
  isInitialised = false
  private state: PlayState = 'paused'
  /** All times are in seconds. */
  position: number
  duration = 0
  bufferedTo = 0
  private element?: HTMLVideoElement
  private isShown = false
  /** Loading has failed, so the element must load the video again before playing. */
  private hasFailed = false

  constructor(
    readonly url: string,
    private isWanted = false,
    startAt = 0,
  ) {
    this.position = startAt
    makeState(this)
  }

  get isPlaying() {
    return this.state !== 'paused'
  }

  get isBuffering() {
    return this.state === 'buffering'
  }

  get isBroken() {
    return this.state === 'broken'
  }

  attach(element: HTMLVideoElement) {
    console.debug(`[VideoWidget] == init isAppear = ${this.isShown} ==`)
    const events = ['play', 'playing', 'pause', 'waiting', 'canplay', 'timeupdate', 'durationchange', 'progress', 'error']
    for (const event of events) element.addEventListener(event, this.handleMediaEvent)
    if (element.readyState < hasPicture && this.position) element.currentTime = this.position
    this.element = element
    return () => {
      this.hide()
      for (const event of events) element.removeEventListener(event, this.handleMediaEvent)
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
    console.debug(`[VideoWidget] listener ${this.url} appear = true`)
    if (this.isWanted) this.start()
  }

  hide() {
    console.debug(`[VideoWidget] listener ${this.url} appear = false`)
    this.isShown = false
    this.element?.pause()
    if (currentPlayingVideo === this) currentPlayingVideo = undefined
  }

  private async start() {
    const { element } = this
    if (!element) return
    console.debug(`[VideoWidget] == play ${this.url} ==`)
    if (currentPlayingVideo !== this) currentPlayingVideo?.pauseFor(this)
    currentPlayingVideo = this
    if (this.hasFailed || element.error) this.reload(element)
    const tooLate = this.isInitialised ? undefined : setTimeout(this.fail, loadingLimit, '视频加载超时，请稍后重试')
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

  /** On the same page, this video stays paused. On a page below, it continues when that page is uncovered. */
  private pauseFor(other: ManagedVideoPlayer) {
    if (this.element?.closest('main') === other.element?.closest('main')) this.isWanted = false
    this.element?.pause()
  }

  private reload(element: HTMLVideoElement) {
    const { position } = this
    this.hasFailed = false
    this.isInitialised = false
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

  private handleMediaEvent({ type }: Event) {
    const { element } = this
    if (!element) return
    this.state = stateOf(element)
    if (type === 'error') console.debug(`[Video] error msg = ${element.error?.message}`)
    if (type === 'playing') this.isInitialised = true
    if (element.readyState >= hasPicture) this.position = element.currentTime
    this.duration = Number.isFinite(element.duration) ? element.duration : 0
    this.bufferedTo = element.buffered.length ? element.buffered.end(element.buffered.length - 1) : 0
  }
}

/** Frees the memory and the decoder of a video at once, without waiting for the browser. */
function release(element: HTMLVideoElement) {
  element.removeAttribute('src')
  element.load()
}
