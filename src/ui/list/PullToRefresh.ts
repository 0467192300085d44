import { delay } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { startsSelection } from '~/device/mouse'
import { observeVisibility } from '~/device/observeVisibility'
import { reloadOrFail } from '~/stores/reloads'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

const triggerDistance = 100
const restingHeight = 60
/** Pixels that the content moves for each pixel of the finger. */
const give = 0.6

/** The content follows the finger without being rendered again. */
export class PullToRefresh {
  phase: 'rest' | 'drag' | 'over' | 'refresh' | 'done' = 'rest'
  refresh: () => Promise<unknown> = async () => {}
  /** Keeps the header open for two seconds after a refresh, to show a text. */
  lingers = false
  private scroller?: HTMLElement
  private header?: HTMLElement
  private from?: PointerEvent

  constructor() {
    makeState(this)
  }

  get isPulling() {
    return this.phase === 'drag' || this.phase === 'over'
  }

  /** Follows the finger or mouse on the scroller until the returned function is called. */
  attach(scroller: HTMLElement, header: HTMLElement) {
    this.scroller = scroller
    this.header = header
    const listening = new AbortController()
    const { signal } = listening
    scroller.addEventListener('pointerdown', this.start, { signal })
    scroller.addEventListener('pointermove', this.move, { signal })
    scroller.addEventListener('pointerup', this.end, { signal })
    scroller.addEventListener('pointercancel', this.cancel, { signal })
    const forgetTop = this.holdAtTop(scroller)
    return () => {
      listening.abort()
      forgetTop()
      this.cancel()
    }
  }

  /**
   * Keeps the browser from scrolling while the user pulls. Browsers that support `pan-down` learn from `data-pullable` to leave
   * downward swipes at the top alone. All others wait for this listener at each movement, so it only exists at the top.
   */
  private holdAtTop(scroller: HTMLElement) {
    const knowsDirections = CSS.supports('touch-action', 'pan-down')
    const hold = (event: TouchEvent) => this.isPulling && event.cancelable && event.preventDefault()
    const follow = ({ isIntersecting: isAtTop }: IntersectionObserverEntry) => {
      if (knowsDirections) scroller.toggleAttribute('data-pullable', isAtTop)
      else if (isAtTop) scroller.addEventListener('touchmove', hold, { passive: false })
      else scroller.removeEventListener('touchmove', hold)
    }
    const unfollow = scroller.firstElementChild && observeVisibility(scroller.firstElementChild, follow, { root: scroller })
    return () => {
      unfollow?.()
      scroller.removeEventListener('touchmove', hold)
    }
  }

  private start(press: PointerEvent) {
    const mayPull =
      press.isPrimary && press.button === 0 && this.phase === 'rest' && !this.scroller?.scrollTop && !startsSelection(press)
    this.from = mayPull ? press : undefined
  }

  private move({ clientX, clientY, pointerId }: PointerEvent) {
    if (!this.from) return
    const down = clientY - this.from.clientY
    const aside = Math.abs(clientX - this.from.clientX)
    if (!this.isPulling) {
      if (down < -2 || aside > 8) this.from = undefined
      if (down < 3 || aside > down) return
      this.scroller?.setPointerCapture(pointerId)
    }
    const height = Math.max(0, down * give)
    this.phase = height > triggerDistance ? 'over' : 'drag'
    this.moveTo(height)
  }

  /** Ends a pull without a refresh: it was too short, the phone interrupted it, or the page has closed. */
  private cancel() {
    this.from = undefined
    if (this.isPulling) this.close()
  }

  private async end() {
    if (this.phase !== 'over') return this.cancel()
    this.from = undefined
    this.phase = 'refresh'
    this.moveTo(restingHeight, true)
    navigator.vibrate?.(10)
    await reloadOrFail(this.refresh).catch((error) => showToastMessage(messageOf(error)))
    this.phase = 'done'
    if (this.lingers) await delay(2000)
    this.close()
  }

  private close() {
    this.phase = 'rest'
    this.moveTo(0, true)
  }

  private moveTo(height: number, gliding = false) {
    for (const element of [this.scroller, this.header]) {
      if (!element) continue
      element.style.transitionDuration = gliding ? '' : '0s'
      element.style.translate = height ? `0 ${height}px` : ''
      element.toggleAttribute('data-pulled', height > 0)
    }
  }
}
