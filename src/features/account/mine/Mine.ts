import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import type { Card } from '~/features/cards/card'
import { loadCards } from '~/features/cards/registry'
import { unreadCount } from '~/stores/user/counts'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { UserBound } from '~/stores/user/UserBound'
import { userStore } from '~/stores/user/user'
import { wallet } from '~/stores/user/wallet'
import { messageOf } from '~/ui/feedback/feedback'

/** Cards of a page that the back end has chosen for this user. */
const cardsOf = (page: 'advertise_page_id' | 'guide_page_id') =>
  new UserBound<readonly Card[]>(() => loadCards(personalCenter.value?.config_page_ids[page] ?? ''))

/** The mine tab: what it shows beside the stores, and how all of it is kept fresh. */
export class Mine {
  readonly adverts = cardsOf('advertise_page_id')
  readonly guides = cardsOf('guide_page_id')
  /** Why nothing is known of the user. */
  failure = ''

  constructor() {
    makeState(this)
  }

  /** Reads everything anew. What is there stays until the answers come; without the user itself it fails. */
  async refresh() {
    if (!userStore.isLoggedIn) return
    const refresh = (part: { refresh: () => Promise<void> }) => part.refresh().catch(report)
    const beside = [wallet, expireScore, unreadCount].map(refresh)
    await personalCenter.refresh()
    await Promise.all([...beside, ...[this.adverts, this.guides].map(refresh)])
  }

  /** For whenever the tab shows: says a failure only where nothing else is to be seen. */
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
