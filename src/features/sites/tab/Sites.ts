import { cardPages } from '~/api/content/cardPages'
import type { DirectSiteTile, SiteEntry } from '~/api/sellers/sites'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import type { Card } from '~/features/cards/card'
import { loadCards } from '~/features/cards/registry'
import { openFreePurchaseLinkPage } from '~/features/freebuy/openers'
import { openShopWebsite } from '~/features/web/openShopWebsite'
import { openActionLink } from '~/navigation/links'
import { siteList } from '~/stores/config/siteList'
import { reloadOrFail } from '~/stores/reloads'
import { sendUserActionEvent } from '~/stores/statistics'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { Query } from '~/ui/state/Query'
import { showFreeSiteGuide } from '../openers'

/** A site that has a page in the app, or one from which the user can only buy by link. */
export type AnySite = DirectSiteTile | SiteEntry
export interface SiteGroup {
  id: string
  name: string
  site_list: AnySite[]
}

export const isFreeBuySite = (site: AnySite): site is SiteEntry => !('action' in site)
export const isNew = (site: AnySite) => isFreeBuySite(site) && siteList.isNew(site.web_domain)

export class Sites {
  readonly config = new Query(siteList.load)
  cards?: readonly Card[]
  private isKnown = false

  constructor() {
    makeState(this)
  }

  /** There may be new sites at each visit. */
  visit() {
    if (this.isKnown) reloadOrFail(this.config.refresh).catch((error) => showToastMessage(messageOf(error)))
    this.isKnown = true
    void this.loadCards()
  }

  private async loadCards() {
    try {
      this.cards = await loadCards(cardPages.aboveSites)
    } catch (error) {
      writeUserLog('[Sites] cards', error)
      this.cards ??= []
    }
  }
}

export async function openAnySite(site: AnySite) {
  void sendUserActionEvent({ ns: 'mainSite', mt: 'site', tai: isFreeBuySite(site) ? '2' : '1', pos: site.site_name })
  if (!isFreeBuySite(site)) return site.action ? openActionLink(site.action) : undefined
  if (site.web_domain) return openShopWebsite(site.web_domain)
  return (await showFreeSiteGuide({ site })) ? openFreePurchaseLinkPage({ sites: siteList.config }) : undefined
}
