import { type ScoreRecord, userGetExpireScore, userGetScoreList } from '~/api/account'
import { writeUserLog } from '~/device/userLog'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { messageOf, showToastMessage } from '~/ui/feedback/feedback'
import { numbered, Paged } from '~/ui/list/Paged'

/** How the user has come by its points. How many there are, and which end soon, the stores know: they are asked anew. */
export class MyPoints {
  readonly history = new Paged<ScoreRecord>(numbered(20, (page) => userGetScoreList({ page, count: 20 })))

  constructor() {
    personalCenter.refresh().catch((error) => showToastMessage(messageOf(error)))
    userGetExpireScore({ from: 'score_main' })
      .then(expireScore.set)
      .catch((error) => writeUserLog('nobody knows which points end soon', error))
  }
}
