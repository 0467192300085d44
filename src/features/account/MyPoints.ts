import { type ScoreRecord, userGetExpireScore, userGetScoreList } from '~/api/account/account'
import { isRefused } from '~/api/client/request'
import { writeUserLog } from '~/device/userLog'
import { openMonopolyPage } from '~/features/activities/openers'
import { openOrderListPage } from '~/features/orders/openers'
import { openWeChatMiniProgramWithUser } from '~/features/otherApps/weChat'
import { LatestRequest } from '~/stores/LatestRequest'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { byPageNumber, PagedQuery } from '~/ui/list/paging/PagedQuery'

/** The app's own market only takes coins. */
const openPointsMall = () => openWeChatMiniProgramWithUser('/pages/activity/pomel-market/list/list')

/** The number of points and their expiry are in stores, which this page reloads. */
export class MyPoints {
  readonly history = new PagedQuery<ScoreRecord>(
    byPageNumber(20, (page) => userGetScoreList({ page, count: 20 })),
    undefined,
    'purchases',
  )
  readonly countRequest = new LatestRequest('purchases')

  constructor() {
    void this.refreshCount()
  }

  readonly checkIn = () => openMonopolyPage()

  /** Points can pay the freight of an order that waits to be shipped. */
  readonly spend = () => (expireScore.value?.has_wait_send_order ? openOrderListPage({ tab: 'inHouse' }) : openPointsMall())

  readonly refreshCount = () => {
    const available = personalCenter.refresh().catch((error) => {
      // Without a connection, the list says so.
      if (isRefused(error) && !personalCenter.value) showToastMessage(messageOf(error))
      else this.countRequest.handleReloadError(error)
    })
    const ending = expireScore
      .refresh(() => userGetExpireScore({ from: 'score_main' }))
      .catch((error) => writeUserLog('the points that expire soon are unknown', error))
    return this.countRequest.send(
      () => Promise.all([available, ending]),
      () => {},
    )
  }
}
