import { type CoinPrize, coinPrizeDetail } from '~/api/activities/coinPrizes'
import { oneAtATime } from '~/navigation/oneAtATime'
import { Loaded } from '~/ui/state/Loaded'
import { claimPrize, receivePrize } from './claiming'

/** One prize of the user's, on its way home. */
export class Prize {
  readonly record: Loaded<CoinPrize>

  /** Once its address is known, the user's prizes show where it is, and `leave` closes the page over them. */
  constructor(
    private readonly id: string,
    private readonly leave: (isClaimed: true) => void,
  ) {
    this.record = new Loaded(() => coinPrizeDetail({ prize_id: id }), { isAlive: true })
  }

  readonly claim = oneAtATime(async () => {
    const isClaimed = await claimPrize(this.id)
    if (isClaimed) this.leave(true)
    else if (isClaimed === undefined) await this.record.refresh()
  })

  readonly receive = oneAtATime(async () => {
    await receivePrize(this.id)
    await this.record.refresh()
  })
}
