import { expressGetExpressStatInfo, type TaxStatistics } from '~/api/shipping/tax'
import { makeState } from '~/device/makeState'
import { NewestAnswer } from '~/stores/NewestAnswer'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

/** All years together. */
export const allYears = 'all'

/** What the user declared to the customs, paid there and saved, in a year or ever. */
export class TaxReport {
  /** What shows, and of which year. */
  value?: { year: string; statistics: TaxStatistics }
  year = allYears
  failure = ''
  private readonly answer = new NewestAnswer()

  constructor() {
    makeState(this)
    void this.choose(allYears)
  }

  /** The figures that show are those of another year, for a moment. */
  get isComing() {
    return this.year !== this.value?.year
  }

  refresh() {
    return this.choose(this.year)
  }

  /** When a year can't be had, the one before it stays. */
  choose(year: string) {
    this.year = year
    this.failure = ''
    return this.answer.ask(
      () => expressGetExpressStatInfo({ date: year }),
      (statistics) => {
        this.value = { year, statistics }
      },
      (error) => {
        if (!this.value) {
          this.failure = messageOf(error)
          return
        }
        this.year = this.value.year
        showToastMessage(messageOf(error))
      },
    )
  }
}

/** How many of a hundred users have saved less. Nobody is ahead of a user without a rank. */
export function shareBehind({ user_rank, total_user_cnt }: Pick<TaxStatistics, 'user_rank' | 'total_user_cnt'>) {
  const share = 100 - Math.ceil((user_rank * 100) / Math.max(total_user_cnt, 1))
  return Math.min(Math.max(share, 0), 100)
}
