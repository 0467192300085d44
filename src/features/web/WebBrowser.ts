import { openOutside } from '~/api/road/openOutside'
import { jsonToString, record } from '~/api/road/read'
import { makeState } from '~/device/makeState'
import { openActionLink } from '~/navigation/links'
import { handleFreeBuyMessage } from './freeBuy'
import { isWebAddress, type WebPageArgs } from './openers'
import { type Speaker, WebVisit } from './WebVisit'

const closingLink = 'vo://mall/close_web'
const freeBuyHandler = '_vo_freebuy'

/** What a web page tells the app: its title, a link that was tapped, or something that the app shall do. */
const readMessage = record({
  title: jsonToString,
  link: jsonToString,
  handler: jsonToString,
  args: (json): unknown[] => (Array.isArray(json) ? json : []),
})

/** So many web pages can be gone back through. Each of them stays loaded. */
const mostVisits = 10

/**
 * The check that every wish of a web page goes through: what the app may do for it now. The service's own pages `act` in the user's name
 * at any time, and a shop's of the service's list once the user has tapped there. A page that may only `open` others does nothing else,
 * and a stranger's needs a tap for that, too.
 */
function grantTo(speaker: Speaker, isTapped: boolean) {
  if (speaker === 'service' || (speaker === 'shop' && isTapped)) return 'act'
  return speaker === 'shop' || isTapped ? 'open' : undefined
}

/** The web pages that the user went through, the one that shows at the end. */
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

  go(address: string) {
    const visit = new WebVisit(address, this.shopOrigin)
    this.visits = [...this.visits, visit].slice(-mostVisits)
    if (visit.isOutside) this.openWindow()
  }

  /** Answers whether there was a page to go back to. */
  goBack() {
    if (this.visits.length < 2) return false
    this.visits = this.visits.slice(0, -1)
    this.resume()
    return true
  }

  /**
   * What a page said while another one covered it is lost. If that was its name, it has to arrive anew. And whoever comes back to
   * a stranger's page gets time to leave before that may open anything again.
   */
  resume() {
    if (!this.current.isOwn) this.lastLinkAt = performance.now()
    if (this.current.hasMoreToSay) this.reload()
  }

  reload() {
    this.visits = [...this.visits.slice(0, -1), new WebVisit(this.current.address, this.shopOrigin)]
  }

  /** Some web page has added steps to the browser's history. Those that the user has gone on from still run, so it may be any. */
  countSteps(steps: number) {
    for (const visit of this.visits) visit.countSteps(steps)
  }

  /** Shows the current address in the browser itself. */
  openWindow() {
    void openOutside(this.current.windowAddress)
  }

  /** Whether it depends on a tap in the page if the app does what this message asks for. */
  dependsOnTap(event: MessageEvent) {
    const { link, handler } = readMessage(event.data)
    const speaker = this.current.recognise(event)
    return speaker === 'stranger' ? Boolean(link) : speaker === 'shop' && Boolean(handler)
  }

  /**
   * `isTapped` says whether the user has just touched the page. Answers whether the page has asked for something that uses the tap up, so
   * that the next such thing needs another one.
   */
  hear(event: MessageEvent, isTapped: boolean) {
    this.current.countMessage(event.timeStamp)
    if (this.current.phase === 'takenOut') return false
    const { title, link, handler, args } = readMessage(event.data)
    const speaker = this.current.recognise(event)
    if (title) this.current.rename(title)
    const grant = grantTo(speaker, isTapped)
    if (link && grant && this.isDue(event, speaker === 'stranger' ? 1000 : 500)) void this.follow(link, grant === 'act')
    if (handler && grant === 'act') this.handle(handler, args)
    return Boolean(link) || handler === freeBuyHandler
  }

  /** What pages ask for by the name of a handler is all done in the user's name. */
  private handle(handler: string, args: unknown[]) {
    if (handler === freeBuyHandler) void handleFreeBuyMessage(args, this.goBack)
    if (handler === '_vo_loading') console.debug('[WebView] loading =', ...args)
  }

  /** Links that follow one another faster come from a script, or from an impatient finger. */
  private isDue({ timeStamp }: MessageEvent, leastPause: number) {
    const pause = timeStamp - this.lastLinkAt
    this.lastLinkAt = timeStamp
    return pause > leastPause
  }

  private async follow(link: string, mayAct: boolean) {
    console.debug(`[WebView] request = ${link}`)
    if (link === closingLink) return this.close()
    if (await openActionLink(link, { fromOutside: !mayAct })) return
    const address = URL.canParse(link, this.current.address) ? new URL(link, this.current.address).href : ''
    if (isWebAddress(address)) this.go(address)
  }
}
