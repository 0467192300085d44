import { jsonToObject, orNone } from '~/api/client/read'
import { type SitesTabConfig, siteGetConfigList } from '~/api/sellers/sites'
import { makeState } from '~/device/makeState'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'

/** The shops that the user has seen, by URL. Undefined until they first look at a list that has any. */
const seenShops = new StoredUserValue(
  SharedPreferenceKey.freeBuyWebTip,
  orNone(jsonToObject),
  (visitorValue, userValue) => userValue ?? visitorValue,
)

/**
 * The list of sites. Shops with pages of their own are new if they were added after the user's first look at the list, until the
 * user opens them.
 */
class SiteList {
  config?: SitesTabConfig = undefined

  constructor() {
    makeState(this)
  }

  private get webDomains() {
    const sites = this.config?.free_purchase_site.flatMap(({ site_list }) => site_list) ?? []
    return sites.map(({ web_domain }) => web_domain).filter(Boolean)
  }

  private get seenDomains() {
    return seenShops.value ?? seenAll(this.webDomains)
  }

  get hasNewShops() {
    return this.webDomains.some(this.isNew)
  }

  isNew(webDomain: string) {
    return webDomain !== '' && !this.seenDomains[webDomain]
  }

  async load() {
    const config = await siteGetConfigList({ version: '2' })
    this.config = config
    if (!seenShops.value) this.markSeen()
    return config
  }

  markSeen(...webDomains: string[]) {
    seenShops.set({ ...this.seenDomains, ...seenAll(webDomains) })
  }
}

const seenAll = (webDomains: string[]) => Object.fromEntries(webDomains.map((domain) => [domain, true]))

export const siteList = new SiteList()
