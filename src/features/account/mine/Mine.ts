import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import type { Card } from '~/features/cards/card'
import { loadCards } from '~/features/cards/registry'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { UserQuery } from '~/stores/user/UserQuery'
import { userStore } from '~/stores/user/user'
import { wallet } from '~/stores/user/wallet'
import { messageOf } from '~/ui/feedback/feedback'

const cardsOf = (page: 'advertise_page_id' | 'guide_page_id') =>
  new UserQuery<readonly Card[]>(() => loadCards(personalCenter.value?.config_page_ids[page] ?? ''))

export class Mine {
  readonly adverts = cardsOf('advertise_page_id')
  readonly guides = cardsOf('guide_page_id')
  failure = ''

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

  /** The page only shows the failure if there is no older data. */
  async show() {
    const uid = userStore.currentUserId
    this.failure = ''
    await this.refresh().catch((error) => {
      report(error)
      if (uid === userStore.currentUserId) this.failure = messageOf(error)
    })
  }
}

const report = (error: unknown) => writeUserLog('the mine tab lacks something', error)
