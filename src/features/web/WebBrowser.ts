import { isWebUrl } from '~/api/client/isWebUrl'
import { openOutside } from '~/api/client/openOutside'
import { parseUrl } from '~/api/client/parseUrl'
import { jsonToString, record } from '~/api/client/read'
import { makeState } from '~/device/makeState'
import { withoutQuery } from '~/device/userLog'
import { openActionLink } from '~/navigation/links'
import { handleFreeBuyMessage } from './freeBuy'
import type { WebPageArgs } from './openers'
import { type Speaker, WebVisit } from './WebVisit'

const closingLink = 'vo://mall/close_web'
const freeBuyHandler = '_vo_freebuy'

/** A message of a web page to the app: its title, a link that the user has tapped, or something that the app should do. */
const readMessage = record({
  title: jsonToString,
  link: jsonToString,
  handler: jsonToString,
  args: (json): unknown[] => (Array.isArray(json) ? json : []),
})

/** The number of web pages that the user can go back through. All of them stay loaded. */
const maxVisits = 10

/**
 * What a web page may have the app do: `act` in the user's name, or only `open` other pages.
 * - the service's own pages: `act`
 * - a shop from the service's list: `act` after a tap in the page, else `open`
 * - any other site: `open` after a tap, else nothing
 */
function permissionOf(speaker: Speaker, isTapped: boolean) {
  if (speaker === 'service' || (speaker === 'shop' && isTapped)) return 'act'
  return speaker === 'shop' || isTapped ? 'open' : undefined
}

/** Of the `visits`, the last one shows. */
export class WebBrowser {
  visits: WebVisit[] = []
  private readonly shopOrigin?: string
  private lastLinkAt = Number.NEGATIVE_INFINITY

  constructor(
    { url, inApp }: WebPageArgs,
    private readonly close: () => void,
  ) {
    if (inApp) this.shopOrigin = new URL(url).origin
    makeState(this)
    this.go(url)
  }

  get current() {
    return this.visits.at(-1) as WebVisit
  }

  go(url: string) {
    const visit = new WebVisit(url, this.shopOrigin)
    this.visits = [...this.visits, visit].slice(-maxVisits)
    if (visit.isOutside) this.openWindow()
  }

  goBack() {
    if (this.visits.length < 2) return false
    this.visits = this.visits.slice(0, -1)
    this.resume()
    return true
  }

  /**
   * Called when a page shows again. If the app has missed its title, the page is reloaded. Pages of other sites can't open
   * anything for a second, so that the user has time to leave them.
   */
  resume() {
    if (!this.current.isOwn) this.lastLinkAt = performance.now()
    if (this.current.needsReload) this.reload()
  }

  reload() {
    this.visits = [...this.visits.slice(0, -1), new WebVisit(this.current.url, this.shopOrigin)]
  }

  /** The steps may come from any of the loaded pages, since those that the user has left still run. */
  countSteps(steps: number) {
    for (const visit of this.visits) visit.countSteps(steps)
  }

  /** Removes all pages, since one of them does harm. */
  removeAll() {
    for (const visit of this.visits) visit.phase = 'takenOut'
  }

  openWindow() {
    void openOutside(this.current.windowUrl)
  }

  /** Whether the app only obeys this message if the user has tapped in the page. */
  dependsOnTap(event: MessageEvent) {
    const { link, handler } = readMessage(event.data)
    const speaker = this.current.identifySender(event)
    return speaker === 'stranger' ? Boolean(link) : speaker === 'shop' && Boolean(handler)
  }

  /**
   * Handles a message of the web page. `isTapped`: the user has just tapped in the page. Returns whether the message has used up
   * that tap, so that the next one needs another.
   */
  handleMessage(event: MessageEvent, isTapped: boolean) {
    this.current.countMessage(event.timeStamp)
    if (this.current.phase === 'takenOut') return false
    const { title, link, handler, args } = readMessage(event.data)
    const speaker = this.current.identifySender(event)
    if (title) this.current.rename(title)
    const grant = permissionOf(speaker, isTapped)
    if (link && grant && this.acceptLink(event, speaker === 'stranger' ? 1000 : 500)) void this.openLink(link, grant === 'act')
    if (handler && grant === 'act') this.handle(handler, args)
    return Boolean(link) || handler === freeBuyHandler
  }

  /** All of this happens in the user's name. */
  private handle(handler: string, args: unknown[]) {
    if (handler === freeBuyHandler) void handleFreeBuyMessage(args, this.goBack)
    if (handler === '_vo_loading') console.debug('[WebView] loading =', ...args)
  }

  /** Links that follow each other faster come from a script, or from a double tap. */
  private acceptLink({ timeStamp }: MessageEvent, minPause: number) {
    const pause = timeStamp - this.lastLinkAt
    this.lastLinkAt = timeStamp
    return pause > minPause
  }

  private async openLink(link: string, mayAct: boolean) {
    console.debug(`[WebView] request = ${withoutQuery(link)}`)
    if (link === closingLink) return this.close()
    if (await openActionLink(link, { fromOutside: !mayAct })) return
    const url = parseUrl(link, this.current.url)?.href ?? ''
    if (isWebUrl(url)) this.go(url)
  }
}
