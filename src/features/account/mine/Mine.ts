import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import type { Card } from '~/features/cards/card'
import { loadCards } from '~/features/cards/registry'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { UserQuery } from '~/stores/user/UserQuery'
import { userStore } from '~/stores/user/user'
import { wallet } from '~/stores/user/wallet'

const cardsOf = (page: 'advertise_page_id' | 'guide_page_id') =>
  new UserQuery<readonly Card[]>(() => loadCards(personalCenter.value?.config_page_ids[page] ?? ''))

export class Mine {
  readonly adverts = cardsOf('advertise_page_id')
  readonly guides = cardsOf('guide_page_id')

  constructor() {
    makeState(this)
  }

  /** Only throws if the user's own data can't be loaded. */
  async refresh() {
    if (!userStore.isLoggedIn) return
    const refresh = (part: { refresh: () => Promise<void> }) => part.refresh().catch(report)
    const beside = [wallet, expireScore].map(refresh)
    await personalCenter.refresh()
    await Promise.all([...beside, ...[this.adverts, this.guides].map(refresh)])
  }

  show() {
    return this.refresh().catch(report)
  }
}

const report = (error: unknown) => writeUserLog('the mine tab lacks something', error)
