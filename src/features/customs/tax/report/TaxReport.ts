import { expressGetExpressStatInfo, type TaxStatistics } from '~/api/shipping/tax'
import { makeState } from '~/device/makeState'
import { LatestRequest } from '~/stores/LatestRequest'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'

export const allYears = 'all'

export class TaxReport {
  value?: { year: string; statistics: TaxStatistics }
  year = allYears
  failure = ''
  readonly request = new LatestRequest()

  constructor() {
    makeState(this)
    void this.choose(allYears)
  }

  dispose() {
    this.request.cancel()
  }

  /** The figures of the earlier choice stay visible meanwhile. */
  get isLoading() {
    return this.year !== this.value?.year
  }

  refresh() {
    return this.choose(this.year)
  }

  /** After a failure, the earlier choice stays. */
  choose(year: string) {
    this.year = year
    this.failure = ''
    return this.request.send(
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

/** The percentage of users who have saved less than this one. A user without a rank counts as the best. */
export function percentBehindUser({ user_rank, total_user_cnt }: Pick<TaxStatistics, 'user_rank' | 'total_user_cnt'>) {
  const share = 100 - Math.ceil((user_rank * 100) / Math.max(total_user_cnt, 1))
  return Math.min(Math.max(share, 0), 100)
}
