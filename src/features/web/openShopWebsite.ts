import { siteList } from '~/stores/config/siteList'
import { showToastMessage } from '~/ui/feedback/feedback'
import { openWebPage } from './openers'
import { sourceAddress } from './sourceAddress'

/** Opens a shop of the service's list, whose pages may hand items over to the app. */
export async function openShopWebsite(domain: string) {
  siteList.markSeen(domain)
  const url = sourceAddress(domain)
  if (url) await openWebPage({ url, inApp: true })
  else showToastMessage('源站链接不是有效的链接')
}
