import { buildMobileWebHostUrl, isBehindGateway, reachablePageUrl } from '~/api/client/hosts'
import { urlExists } from '~/api/client/http'
import { parseUrl } from '~/api/client/parseUrl'
import { makeState } from '~/device/makeState'
import { withoutQuery } from '~/device/userLog'
import { appendQueryParamsToUrl } from '~/ui/text/url'
import { rateLimit } from './rateLimit'

/** Marketplaces whose pages can't be shown within another page. */
const closedHosts =
  /(^|\.)(mercari\.com|yahoo\.co\.jp|rakuten\.co\.jp|fril\.jp|amazon\.(co\.)?jp|zozo\.jp|suruga-ya\.jp|booth\.pm)$/

const originOf = (url: string) => new URL(url).origin
const serviceOrigin = () => originOf(buildMobileWebHostUrl())

/** Whose page sent a message: the service's, a shop's from the service's list, or any other. */
export type Speaker = 'service' | 'shop' | 'stranger'

/** The frame may go on to pages other than the URL that the user has opened. */
export class WebVisit {
  title = ''
  /**
   * How far the page in the frame has loaded.
   * - `covered`: it loaded while another page covered it, so the app has missed its title
   * - `missing`: it has sent no title, and its host doesn't respond
   * - `takenOut`: removed, since it sent too many messages or kept loading other pages
   */
  phase: 'loading' | 'loaded' | 'covered' | 'missing' | 'takenOut' = 'loading'
  /** What the frame shows: the URL itself, a page of another host, or a page that hasn't said whose it is. */
  shows: 'requestedHost' | 'otherHost' | 'unknown' = 'requestedHost'
  /** The last host that is known to have filled the frame. */
  host: string
  /** The messages that the page in the frame has sent since it loaded. */
  private received: 'nothing' | 'something' | 'title' = 'nothing'
  private readonly speaksTooOften = rateLimit(100, 1000)
  private readonly loadsTooOften = rateLimit(10, 10_000)
  private readonly stepsTooOften = rateLimit(30, 10_000)
  readonly frameUrl: string
  /** URL with which the browser can open the same page in a window. */
  readonly windowUrl: string
  /** Forbids the page to replace the app. If both have the same origin, the page can't read the app's storage either. */
  readonly sandbox: string
  /** Proves to the app that a message comes from this page. Pages behind the gateway need it, since they have no origin. */
  readonly key = crypto.randomUUID()

  constructor(
    readonly url: string,
    /** The shop whose pages may send requests to the app, as the service's own may. */
    private readonly shopOrigin?: string,
  ) {
    this.host = new URL(url).hostname
    const isBehind = isBehindGateway(this.host)
    // `is_app` tells a page that it shows within the app. The URL of a shop that hands items over must stay as it is.
    const query = { ...((!shopOrigin || this.isOwn) && { is_app: '1' }), ...(isBehind && { app_key: this.key }) }
    this.frameUrl = reachablePageUrl(appendQueryParamsToUrl(url, query))
    this.windowUrl = reachablePageUrl(url)
    const here = globalThis.location?.origin ?? 'http://localhost'
    const isApart = new URL(this.frameUrl, here).origin !== here
    this.sandbox = `allow-scripts allow-forms allow-popups${isApart ? ' allow-same-origin allow-popups-to-escape-sandbox' : ''}`
    console.debug(`loading ${withoutQuery(url)}`)
    makeState(this)
  }

  get isOwn() {
    return this.shows === 'requestedHost' && originOf(this.url) === serviceOrigin()
  }

  private get isNameless() {
    return this.isOwn && !this.title
  }

  /** Whether the page must load once more, because the app has missed its title. */
  get needsReload() {
    return this.phase === 'covered' && this.isNameless
  }

  get hasFailed() {
    return this.phase === 'takenOut' || (this.phase === 'missing' && this.isNameless)
  }

  /** Some hosts demand a window of their own, and browsers show no http pages within https ones. */
  get isOutside() {
    const isMixedContent = globalThis.location?.protocol === 'https:' && this.frameUrl.startsWith('http:')
    return isMixedContent || closedHosts.test(this.host)
  }

  /** Finds out whose page sent a message, since the frame may have gone on to another site. */
  identifySender({ origin, data }: Pick<MessageEvent, 'origin' | 'data'>): Speaker {
    const requestedOrigin = originOf(this.url)
    const sender = origin === 'null' && data?.key === this.key ? requestedOrigin : origin
    if (this.received === 'nothing') this.received = 'something'
    this.shows = sender === requestedOrigin ? 'requestedHost' : 'otherHost'
    this.host = parseUrl(sender)?.hostname ?? '未知来源'
    if (sender === serviceOrigin()) return 'service'
    return sender === this.shopOrigin ? 'shop' : 'stranger'
  }

  rename(title: string) {
    this.received = 'title'
    this.title = title.slice(0, 60)
  }

  countMessage(time: number) {
    if (this.speaksTooOften(time)) this.phase = 'takenOut'
  }

  /** Removes a page that adds so many steps to the browser's history that the back button would seem to do nothing. */
  countSteps(steps: number) {
    if (this.stepsTooOften(performance.now(), steps)) this.phase = 'takenOut'
  }

  /**
   * Called when the frame has loaded a page. `isTapped`: the user has tapped a link in the frame. `isListening`: the app listens
   * to the frame.
   */
  handleLoad({ isTapped = false, isListening = true } = {}) {
    if (this.phase === 'takenOut') return
    if (!isTapped && this.loadsTooOften(performance.now())) {
      this.phase = 'takenOut'
      return
    }
    if (this.received === 'nothing' && this.phase !== 'loading') this.shows = 'unknown'
    // If the new page has sent no title, the title of the page before must go.
    if (this.received !== 'title') this.title = ''
    console.debug(`finished ${withoutQuery(this.url)}, title: ${this.title}`)
    this.received = 'nothing'
    this.phase = isListening ? 'loaded' : 'covered'
    setTimeout(this.checkMissing, 500)
  }

  /**
   * If a page hasn't sent its title by now, the app asks the host whether the page exists. Frames load the browser's own error
   * pages, too, and don't tell the app.
   */
  private async checkMissing() {
    if (this.phase !== 'loaded' || !this.isNameless) return
    if ((await urlExists(this.frameUrl)) || this.phase !== 'loaded') return
    console.debug('[WebView] error = missing')
    this.phase = 'missing'
  }
}
