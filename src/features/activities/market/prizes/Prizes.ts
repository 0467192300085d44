import { type CoinPrize, coinPrizes } from '~/api/activities/coinPrizes'
import { cardPages } from '~/api/content/cardPages'
import { CardPage } from '~/features/cards/CardPage'
import { oneAtATime } from '~/navigation/oneAtATime'
import { Paged } from '~/ui/list/paging/Paged'
import { PagedChoice } from '~/ui/list/paging/PagedChoice'
import { openPrizePage } from '../openers'
import { pagesOf } from '../pagesOf'
import { claimPrize, receivePrize } from './claiming'

const prizesAt = (status: string) =>
  new Paged<CoinPrize>(
    pagesOf((page) => coinPrizes({ status: Number(status), page })),
    ({ id }) => id,
  )

/** What the user has won and got for coins, by how far it has come. */
export class Prizes {
  readonly lists: PagedChoice<CoinPrize>
  /** What the market has to say above them. */
  readonly cards = new CardPage({ page_id: cardPages.abovePrizes })

  constructor(status: number) {
    this.lists = new PagedChoice(String(status), prizesAt)
  }

  readonly showStatus = (status: string) => {
    if (status !== this.lists.value) this.lists.choose(status)
  }

  /** Reads the prizes again: they are sent and arrive without the user's doing. */
  readonly catchUp = () => this.lists.list.catchUp()

  readonly open = async (prize: CoinPrize) => {
    await openPrizePage({ id: prize.id })
    await this.reload(prize)
  }

  readonly claim = oneAtATime(async (prize: CoinPrize) => {
    if ((await claimPrize(prize.id)) !== false) await this.reload(prize)
  })

  readonly receive = oneAtATime(async (prize: CoinPrize) => {
    await receivePrize(prize.id)
    await this.reload(prize)
  })

  /** What was done with a prize shows in every list, and the user keeps his place in this one. */
  private reload({ id }: CoinPrize) {
    return this.lists.reloadAround((prize) => prize.id === id)
  }
}
