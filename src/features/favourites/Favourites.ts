import { collectGetFilterOptions, filtersOfTypes } from '~/api/lists/collect'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { retryOnReconnect } from '~/stores/config/connection'
import { FavouriteList } from './FavouriteList'
import type { Kind } from './kinds'
import type { FavouritesTab } from './openers'

type Offers = Awaited<ReturnType<typeof collectGetFilterOptions>>

export class Favourites {
  /** The filters for each kind, once they are loaded. */
  private offers?: Offers

  constructor(public tab: FavouritesTab = 'goods') {
    makeState(this)
    void retryOnReconnect(this.loadOffers)
  }

  /** If that fails, the lists do without filters until the back end is back. */
  private async loadOffers() {
    try {
      this.offer(await collectGetFilterOptions({}))
    } catch (error) {
      writeUserLog('[Favourites] filter options', error)
      this.offer(filtersOfTypes({}))
      throw error
    }
  }

  private offer(offers: Offers) {
    this.offers = offers
  }

  chooseTab(tab: FavouritesTab) {
    this.tab = tab
  }

  /** The list begins again each time that its tab opens. */
  readonly listOf = <Entry extends object>(kind: Kind<Entry>) => new FavouriteList(kind, () => this.offers?.[kind.type])
}
