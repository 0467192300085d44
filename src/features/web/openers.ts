import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'
import { appendQueryParamsToUrl } from '~/ui/text/url'

export interface WebPageArgs {
  url: string
  /** The query of the in-app link that opened the page. */
  params?: Record<string, string>
}

const openSystemWebViewPage = page<WebPageArgs>(coming('网页'))

const openInAppWebViewPage = page<WebPageArgs>(coming('网页'))

interface WebPageOptions extends WebPageArgs {
  /** Is added to the address. */
  query?: Record<string, string>
  /** Lets the page talk to the app, as the marketplaces do that the app buys from. */
  inApp?: boolean
}

/** `javascript:` and the like are no addresses of the web. */
export const isWebAddress = (text: string) => URL.canParse(text) && /^https?:$/.test(new URL(text).protocol)

/** Shows an http or https address, and nothing else. */
export async function openWebPage({ url, query = {}, inApp, params }: WebPageOptions) {
  if (!isWebAddress(url)) return
  await (inApp ? openInAppWebViewPage : openSystemWebViewPage)({ url: appendQueryParamsToUrl(url, query), params })
}
