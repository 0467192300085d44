import { isWebUrl } from '~/api/client/isWebUrl'
import type { FollowedLink } from '~/navigation/links'
import { page } from '~/navigation/opener'
import { appendQueryParamsToUrl } from '~/ui/text/url'

export interface WebPageArgs {
  url: string
  /** The query of the in-app link that opened the page. */
  params?: Record<string, string>
  /** Whether the URL belongs to a shop from the service's list. Such a shop's pages may hand items over to the app. */
  inApp?: boolean
}

const openWebViewPage = page<WebPageArgs>(() => import('./WebViewPage'))

interface WebPageOptions extends WebPageArgs {
  query?: Record<string, string>
}

export async function openWebPage({ url, query = {}, ...rest }: WebPageOptions, link?: FollowedLink) {
  if (isWebUrl(url)) await openWebViewPage({ url: appendQueryParamsToUrl(url, query), ...rest }, link)
}
