import { buildMobileWebHostUrl, isBehindGateway } from '~/api/road/hosts'
import { isThere, viaGateway } from '~/api/road/http'
import { makeState } from '~/device/makeState'
import { appendQueryParamsToUrl } from '~/ui/text/url'
import { tooOften } from './tooOften'

/** Marketplaces that forbid every other page to show them within itself. */
const closedHosts =
  /(^|\.)(mercari\.com|yahoo\.co\.jp|rakuten\.co\.jp|fril\.jp|amazon\.(co\.)?jp|zozo\.jp|suruga-ya\.jp|booth\.pm)$/

const originOf = (address: string) => new URL(address).origin
const serviceOrigin = () => originOf(buildMobileWebHostUrl())

/** Who speaks in a frame: the service itself, a shop of the service's own list, or anybody else. */
export type Speaker = 'service' | 'shop' | 'stranger'

/** One address that the user went to, and the frame that shows it or whatever it led to. */
export class WebVisit {
  title = ''
  /**
   * How far the frame is. `unheard`: its page loaded while another one lay over it, so that the app missed what it is called. `missing`:
   * its page says nothing, and the host doesn't answer. `takenOut`: its page sent messages without a pause, or went on by itself so often
   * that nobody could go back, so the app has removed the frame.
   */
  phase: 'loading' | 'loaded' | 'unheard' | 'missing' | 'takenOut' = 'loading'
  /** What the frame shows: the address itself, a page of another host that has said so, or one that doesn't say whose it is. */
  shows: 'address' | 'otherHost' | 'unknown' = 'address'
  /** The last host that is known to have filled the frame. */
  host: string
  /** What the frame's page has told the app since the last one loaded. */
  private told: 'nothing' | 'something' | 'title' = 'nothing'
  private readonly speaksTooOften = tooOften(100, 1000)
  private readonly loadsTooOften = tooOften(10, 10_000)
  private readonly stepsTooOften = tooOften(30, 10_000)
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
    this.host = new URL(address).hostname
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

  get isOwn() {
    return this.shows === 'address' && originOf(this.address) === serviceOrigin()
  }

  /** Most of the service's own pages introduce themselves. */
  private get isNameless() {
    return this.isOwn && !this.title
  }

  /** Whether the page must load once more, so that the app hears what it is called. */
  get hasMoreToSay() {
    return this.phase === 'unheard' && this.isNameless
  }

  get hasFailed() {
    return this.phase === 'takenOut' || (this.phase === 'missing' && this.isNameless)
  }

  /** Cannot be shown here. It has a window of its own. Browsers keep plain http out of pages that came by https. */
  get isOutside() {
    const isKeptOut = globalThis.location?.protocol === 'https:' && this.frameAddress.startsWith('http:')
    return isKeptOut || closedHosts.test(this.host)
  }

  /** Notes whose page sent a message, as the frame may have moved on from the address, and answers who that is. */
  recognise({ origin, data }: Pick<MessageEvent, 'origin' | 'data'>): Speaker {
    const asked = originOf(this.address)
    const sender = origin === 'null' && data?.key === this.key ? asked : origin
    if (this.told === 'nothing') this.told = 'something'
    this.shows = sender === asked ? 'address' : 'otherHost'
    this.host = URL.canParse(sender) ? new URL(sender).hostname : '未知来源'
    if (sender === serviceOrigin()) return 'service'
    return sender === this.shopOrigin ? 'shop' : 'stranger'
  }

  /** The page says what it is called. */
  rename(title: string) {
    this.told = 'title'
    this.title = title.slice(0, 60)
  }

  countMessage(time: number) {
    if (this.speaksTooOften(time)) this.phase = 'takenOut'
  }

  /** More steps than anybody taps for would lie between the user and the page before, and the back button would seem to do nothing. */
  countSteps(steps: number) {
    if (this.stepsTooOften(performance.now(), steps)) this.phase = 'takenOut'
  }

  /**
   * A frame has loaded what it could get: the address itself, or what that led to. `isTapped` says whether the user wanted to go on,
   * `isHeard` whether the app listens to the frame.
   */
  arrived({ isTapped = false, isHeard = true } = {}) {
    if (!isTapped && this.loadsTooOften(performance.now())) {
      this.phase = 'takenOut'
      return
    }
    if (this.told === 'nothing' && this.phase !== 'loading') this.shows = 'unknown'
    // A web page that names no title doesn't keep that of the page before.
    if (this.told !== 'title') this.title = ''
    this.told = 'nothing'
    this.phase = isHeard ? 'loaded' : 'unheard'
    setTimeout(this.lookAfterSilence, 500)
  }

  /** Frames load the browser's own error pages, too, and don't tell. So the app asks the host of a page that has not said its name by now. */
  private async lookAfterSilence() {
    if (this.phase !== 'loaded' || !this.isNameless) return
    if (!(await isThere(this.frameAddress)) && this.phase === 'loaded') this.phase = 'missing'
  }
}
