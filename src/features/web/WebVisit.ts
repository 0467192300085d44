import { makeAutoObservable } from 'mobx'
import { buildMobileWebHostUrl, isServiceHost } from '~/api/hosts'
import { viaGateway } from '~/api/http'
import { buildSettings } from '~/device/settings'
import { appendQueryParamsToUrl } from '~/ui/text/url'

/** Marketplaces that forbid every other page to show them within itself. */
const closedHosts =
  /(^|\.)(mercari\.com|yahoo\.co\.jp|rakuten\.co\.jp|fril\.jp|amazon\.(co\.)?jp|zozo\.jp|suruga-ya\.jp|booth\.pm)$/

const originOf = (address: string) => new URL(address).origin

/** One address that the page shows, and whom it belongs to. */
export class WebVisit {
  title = ''
  isLoading = true
  private isOverdue = false
  readonly frameAddress: string
  /** Keeps a page from the app's own storage where the two share an address, and always from replacing the app. */
  readonly sandbox: string
  /** Pages behind the gateway have no origin to show. They show this in its place. */
  readonly key = crypto.randomUUID()

  constructor(
    readonly address: string,
    /** The shop that may talk to the app, beside the service itself. */
    private readonly shopOrigin?: string,
  ) {
    const isBehindGateway = Boolean(buildSettings.gateway) && isServiceHost(this.host)
    const query = { ...(this.isTrusted && { is_app: '1' }), ...(isBehindGateway && { app_key: this.key }) }
    const asked = appendQueryParamsToUrl(address, query)
    this.frameAddress = isBehindGateway ? viaGateway(asked) : asked
    const here = globalThis.location?.origin ?? 'http://localhost'
    const isApart = new URL(this.frameAddress, here).origin !== here
    this.sandbox = `allow-scripts allow-forms allow-popups${isApart ? ' allow-same-origin allow-popups-to-escape-sandbox' : ''}`
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get host() {
    return new URL(this.address).hostname
  }

  get isOwn() {
    return originOf(this.address) === originOf(buildMobileWebHostUrl())
  }

  get isTrusted() {
    return this.mayAct(originOf(this.address))
  }

  /** The service's own pages introduce themselves. */
  get isNameless() {
    return this.isOwn && !this.isLoading && !this.title
  }

  /** One that doesn't introduce itself has not arrived. */
  get hasFailed() {
    return this.isNameless && this.isOverdue
  }

  /** Cannot be shown here. It has a window of its own. Browsers keep plain http out of pages that came by https. */
  get isOutside() {
    const isKeptOut = globalThis.location?.protocol === 'https:' && this.frameAddress.startsWith('http:')
    return isKeptOut || closedHosts.test(this.host)
  }

  /** Whether who sent a message may do more than open pages. The frame may have moved on from the address by now. */
  isFromTrusted({ origin, data }: Pick<MessageEvent, 'origin' | 'data'>) {
    return this.mayAct(origin === 'null' && data?.key === this.key ? originOf(this.address) : origin)
  }

  arrived() {
    this.isLoading = false
    setTimeout(() => {
      this.isOverdue = true
    }, 500)
  }

  private mayAct(origin: string) {
    return origin === originOf(buildMobileWebHostUrl()) || origin === this.shopOrigin
  }
}
