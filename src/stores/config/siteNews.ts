import { siteGetConfigList } from '~/api/sellers/sites'
import { makeState } from '~/device/makeState'
import { preferences, SharedPreferenceKey } from '~/device/preferences'

/** The shops with pages of their own that the user hasn't opened since they joined. Who is there at the first look isn't new. */
class SiteNews {
  private webDomains: string[] = []

  constructor() {
    makeState(this)
  }

  private get seen() {
    return preferences.readJson<Record<string, unknown>>(SharedPreferenceKey.freeBuyWebTip) ?? {}
  }

  /** For the red dot on the sites tab. */
  get hasNews() {
    return this.webDomains.some(this.isNew)
  }

  isNew(webDomain: string) {
    return webDomain !== '' && !this.seen[webDomain]
  }

  /** Answers the sites as the back end lists them now. */
  async load() {
    const config = await siteGetConfigList({ version: '2' })
    const sites = config.free_purchase_site.flatMap(({ site_list }) => site_list)
    this.webDomains = sites.map(({ web_domain }) => web_domain).filter(Boolean)
    if (!Object.keys(this.seen).length) this.see(...this.webDomains)
    return config
  }

  see(...webDomains: string[]) {
    const seen = { ...this.seen, ...Object.fromEntries(webDomains.map((domain) => [domain, true])) }
    preferences.write(SharedPreferenceKey.freeBuyWebTip, seen)
  }
}

export const siteNews = new SiteNews()
