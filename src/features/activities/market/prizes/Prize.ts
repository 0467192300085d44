import { type CoinPrize, coinPrizeDetail } from '~/api/activities/coinPrizes'
import { oneAtATime } from '~/navigation/oneAtATime'
import { Query } from '~/ui/state/Query'
import { claimPrize, receivePrize } from './claimPrize'

export class Prize {
  readonly record: Query<CoinPrize>

  /** `leave` closes the page once the user has chosen an address, since the list of prizes below then shows where this one is. */
  constructor(
    private readonly id: string,
    private readonly leave: (isClaimed: true) => void,
  ) {
    this.record = new Query(() => coinPrizeDetail({ prize_id: id }), 'purchases')
  }

  readonly claim = oneAtATime(async () => {
    const result = await claimPrize(this.id)
    if (result === 'claimed') this.leave(true)
    if (result === 'failed') await this.record.refresh()
  })

  readonly receive = oneAtATime(async () => {
    await receivePrize(this.id)
    await this.record.refresh()
  })
}
