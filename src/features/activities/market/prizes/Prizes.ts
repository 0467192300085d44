import { type CoinPrize, coinPrizes } from '~/api/activities/coinPrizes'
import { cardPages } from '~/api/content/cardPages'
import { CardPage } from '~/features/cards/CardPage'
import { oneAtATime } from '~/navigation/oneAtATime'
import { PagedQueries } from '~/ui/list/paging/PagedQueries'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { openPrizePage } from '../openers'
import { pagesOf } from '../pagesOf'
import { claimPrize, receivePrize } from './claimPrize'
import { markSeen } from './seenPrizes'

const prizesAt = (status: string) =>
  new PagedQuery<CoinPrize>(
    pagesOf(async (page) => {
      const prizes = await coinPrizes({ status: Number(status), page })
      markSeen(prizes.data)
      return prizes
    }),
    undefined,
    'purchases',
  )

export class Prizes {
  readonly lists: PagedQueries<CoinPrize>
  readonly cards = new CardPage({ page_id: cardPages.abovePrizes })

  constructor(status: number) {
    this.lists = new PagedQueries(String(status), prizesAt)
  }

  readonly showStatus = (status: string) => {
    if (status !== this.lists.value) this.lists.choose(status)
  }

  readonly open = ({ id }: CoinPrize) => openPrizePage({ id })

  readonly claim = oneAtATime(async ({ id }: CoinPrize) => {
    const result = await claimPrize(id)
    if (result !== 'noAddress') await this.lists.list.catchUp()
  })

  readonly receive = oneAtATime(async ({ id }: CoinPrize) => {
    await receivePrize(id)
    await this.lists.list.catchUp()
  })
}
