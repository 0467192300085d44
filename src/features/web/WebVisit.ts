import { buildMobileWebHostUrl, isBehindGateway } from '~/api/road/hosts'
import { isThere, viaGateway } from '~/api/road/http'
import { makeState } from '~/device/makeState'
import { appendQueryParamsToUrl } from '~/ui/text/url'

/** Marketplaces that forbid every other page to show them within itself. */
const closedHosts =
  /(^|\.)(mercari\.com|yahoo\.co\.jp|rakuten\.co\.jp|fril\.jp|amazon\.(co\.)?jp|zozo\.jp|suruga-ya\.jp|booth\.pm)$/

const originOf = (address: string) => new URL(address).origin

/** Counts, and answers whether that came to more than `most` times within so many milliseconds. */
function counter(most: number, within: number) {
  let count = 0
  let since = Number.NEGATIVE_INFINITY
  return (time: number) => {
    if (time - since > within) [count, since] = [0, time]
    return ++count > most
  }
}

/** One address that the page shows, and whom it belongs to. */
export class WebVisit {
  title = ''
  /** Whether the page has given itself a title since it was last loaded. */
  private hasTitle = false
  /** Whether it has said anything since then: that tells whose it is. */
  private hasSpoken = false
  private hasArrived = false
  /** A link or a script has led on, and nobody says where to. */
  isElsewhere = false
  private readonly hasTooManyMessages = counter(100, 1000)
  private readonly hasTooManyLoads = counter(10, 10_000)
  /**
   * Has said so much that the app could do nothing but listen, or gone on so often that nobody could go back. It was taken out of the
   * app.
   */
  isTooLoud = false
  /** Whose page has taken the place of the address in the frame, if any has. */
  private newHost = ''
  isLoading = true
  /** The web page loaded while another page lay over it, so that its title was missed. */
  private isUnheard = false
  /** The web page said nothing, and its host doesn't answer. */
  private isMissing = false
  readonly frameAddress: string
  /** The same page for a window of the browser. */
  readonly windowAddress: string
  /** Keeps a page from the app's own storage where the two share an address, and always from replacing the app. */
  readonly sandbox: string
  /** Pages behind the gateway have no origin to show. They show this in its place. */
  readonly key = crypto.randomUUID()

  constructor(
    readonly address: string,
    /** The shop that may talk to the app, beside the service itself. */
    private readonly shopOrigin?: string,
  ) {
    const isBehind = isBehindGateway(this.host)
    const reached = (asked: string) => (isBehind ? viaGateway(asked) : asked)
    // Web pages hear that they show within the app. A shop that hands goods over gets its address as it is.
    const query = { ...((!shopOrigin || this.isOwn) && { is_app: '1' }), ...(isBehind && { app_key: this.key }) }
    this.frameAddress = reached(appendQueryParamsToUrl(address, query))
    this.windowAddress = reached(address)
    const here = globalThis.location?.origin ?? 'http://localhost'
    const isApart = new URL(this.frameAddress, here).origin !== here
    this.sandbox = `allow-scripts allow-forms allow-popups${isApart ? ' allow-same-origin allow-popups-to-escape-sandbox' : ''}`
    makeState(this)
  }

  get host() {
    return this.newHost || new URL(this.address).hostname
  }

  get isOwn() {
    return !this.newHost && !this.isElsewhere && originOf(this.address) === originOf(buildMobileWebHostUrl())
  }

  /** Most of the service's own pages introduce themselves. */
  private get isNameless() {
    return this.isOwn && !this.isLoading && !this.title
  }

  /** Whether it must come once more to be heard. */
  get hasMoreToSay() {
    return this.isNameless && this.isUnheard
  }

  get hasFailed() {
    return this.isTooLoud || (this.isNameless && this.isMissing)
  }

  /** Cannot be shown here. It has a window of its own. Browsers keep plain http out of pages that came by https. */
  get isOutside() {
    const isKeptOut = globalThis.location?.protocol === 'https:' && this.frameAddress.startsWith('http:')
    return isKeptOut || closedHosts.test(this.host)
  }

  /** Notes who sent a message, as the frame may have moved on from the address. Answers whether that one may do more than open pages. */
  recognise({ origin, data }: Pick<MessageEvent, 'origin' | 'data'>) {
    const own = originOf(this.address)
    const sender = origin === 'null' && data?.key === this.key ? own : origin
    this.hasSpoken = true
    this.isElsewhere = false
    this.newHost = sender === own ? '' : URL.canParse(sender) ? new URL(sender).hostname : '未知来源'
    return this.mayAct(sender)
  }

  /** The page says what it is called. */
  rename(title: string) {
    this.hasTitle = true
    this.title = title.slice(0, 60)
  }

  countMessage(time: number) {
    if (this.hasTooManyMessages(time)) this.takeOut()
  }

  private takeOut() {
    this.isTooLoud = true
    this.isLoading = false
  }

  /**
   * A frame has loaded what it could get: the address itself, or what that led to. `isTapped` says whether the user wanted to go on,
   * `isHeard` whether the app listens to the frame.
   */
  arrived({ isTapped = false, isHeard = true } = {}) {
    if (!isTapped && this.hasTooManyLoads(performance.now())) return this.takeOut()
    this.isElsewhere = this.hasArrived && !this.hasSpoken
    this.hasArrived = true
    this.hasSpoken = false
    // A web page that names no title doesn't keep that of the page before.
    if (!this.hasTitle) this.title = ''
    this.hasTitle = false
    this.isLoading = false
    this.isUnheard = !isHeard
    setTimeout(this.lookAfterSilence, 500)
  }

  /** Frames load the browser's own error pages, too, and don't tell. A page that has not said its name by now is asked for again. */
  private async lookAfterSilence() {
    if (this.isNameless) this.isMissing = !(await isThere(this.frameAddress))
  }

  private mayAct(origin: string) {
    return origin === originOf(buildMobileWebHostUrl()) || origin === this.shopOrigin
  }
}
