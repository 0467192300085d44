import { siteList } from '~/stores/config/siteList'
import { showToastMessage } from '~/ui/feedback/feedback'
import { openWebPage } from './openers'
import { sourceUrl } from './sourceUrl'

/** Opens a shop of the service's list, whose pages may hand items over to the app. */
export async function openShopWebsite(domain: string) {
  siteList.markSeen(domain)
  const url = sourceUrl(domain)
  if (url) await openWebPage({ url, inApp: true })
  else showToastMessage('源站链接不是有效的链接')
}
