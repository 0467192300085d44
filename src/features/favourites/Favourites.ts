import { collectGetFilterOptions, filtersOfTypes } from '~/api/lists/collect'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { untilItWorks } from '~/stores/config/connection'
import { FavouriteList } from './FavouriteList'
import type { Kind } from './kinds'
import type { FavouritesTab } from './openers'

type Offers = Awaited<ReturnType<typeof collectGetFilterOptions>>

/** All that the user keeps, one kind at a time. */
export class Favourites {
  /** How each kind can be filtered, once that is known. */
  private offers?: Offers

  constructor(public tab: FavouritesTab = 'goods') {
    makeState(this)
    void untilItWorks(this.loadOffers)
  }

  /** Where the ways to filter can't be had, the lists do without, until the back end is there again. */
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

  show(tab: FavouritesTab) {
    this.tab = tab
  }

  /** Each time a kind is shown, its list starts anew. */
  listOf = <Entry extends object>(kind: Kind<Entry>) => new FavouriteList(kind, () => this.offers?.[kind.type])
}
