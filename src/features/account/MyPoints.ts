import { type ScoreRecord, userGetExpireScore, userGetScoreList } from '~/api/account/account'
import { writeUserLog } from '~/device/userLog'
import { openMonopolyPage } from '~/features/activities/openers'
import { openOrderListPage } from '~/features/orders/openers'
import { openWeChatMiniProgramWithUser } from '~/features/otherApps/weChat'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { numbered, Paged } from '~/ui/list/paging/Paged'
import { missReload } from '~/ui/state/reloads'

/** Points are spent in the mini-program. The app's own market takes coins. */
const openPointsMall = () => openWeChatMiniProgramWithUser('/pages/activity/pomel-market/list/list')

/** Where the user's points came from. Their number, and those that end soon, are kept in stores, which this page has read anew. */
export class MyPoints {
  readonly history = new Paged<ScoreRecord>(numbered(20, (page) => userGetScoreList({ page, count: 20 })))

  constructor() {
    this.count()
  }

  readonly checkIn = () => openMonopolyPage()

  /** Orders that wait to be shipped take points for their freight. */
  readonly spend = () => (expireScore.value?.has_wait_send_order ? openOrderListPage({ tab: 'inHouse' }) : openPointsMall())

  /** Reads the points again: other pages and windows may have brought some, or cost some. */
  readonly catchUp = () => {
    this.count()
    void this.history.catchUp()
  }

  private count() {
    personalCenter.refresh().catch((error) => (personalCenter.value ? missReload(error) : showToastMessage(messageOf(error))))
    expireScore
      .refresh(() => userGetExpireScore({ from: 'score_main' }))
      .catch((error) => writeUserLog('nobody knows which points end soon', error))
  }
}
