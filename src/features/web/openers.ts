import { page } from '~/navigation/opener'
import { appendQueryParamsToUrl } from '~/ui/text/url'

export interface WebPageArgs {
  url: string
  /** The query of the in-app link that opened the page. */
  params?: Record<string, string>
  /** The address is a shop's, from the service's own list: its pages may hand goods over to the app. */
  inApp?: boolean
}

const openWebViewPage = page<WebPageArgs>(() => import('./WebViewPage'))

interface WebPageOptions extends WebPageArgs {
  /** Is added to the address. */
  query?: Record<string, string>
}

/** `javascript:` and the like are no addresses of the web. */
export const isWebAddress = (text: string) => URL.canParse(text) && /^https?:$/.test(new URL(text).protocol)

/** Shows an http or https address, and nothing else. */
export async function openWebPage({ url, query = {}, ...rest }: WebPageOptions) {
  if (isWebAddress(url)) await openWebViewPage({ url: appendQueryParamsToUrl(url, query), ...rest })
}
