import { type ScoreRecord, userGetExpireScore, userGetScoreList } from '~/api/account/account'
import { writeUserLog } from '~/device/userLog'
import { openMonopolyPage } from '~/features/activities/openers'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { numbered, Paged } from '~/ui/list/paging/Paged'

/** How the user has come by its points. How many there are, and which end soon, the stores know: they are asked anew. */
export class MyPoints {
  readonly history = new Paged<ScoreRecord>(numbered(20, (page) => userGetScoreList({ page, count: 20 })))

  constructor() {
    this.count()
  }

  /** The page that opens for it gives points. */
  readonly checkIn = async () => {
    await openMonopolyPage()
    this.count()
    await this.history.refresh()
  }

  private count() {
    personalCenter.refresh().catch((error) => showToastMessage(messageOf(error)))
    expireScore
      .refresh(() => userGetExpireScore({ from: 'score_main' }))
      .catch((error) => writeUserLog('nobody knows which points end soon', error))
  }
}
