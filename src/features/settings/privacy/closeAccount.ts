import { userSetDisable } from '~/api/account/account'
import { writeUserLog } from '~/device/userLog'
import { removeAllReviewDrafts } from '~/features/posts/drafts'
import { goodsMemos } from '~/stores/search/goodsMemos'
import { pictureHistory } from '~/stores/search/pictureHistory'
import { forgetValuesOf } from '~/stores/storage/StoredUserValue'
import { quickValues } from '~/stores/storage/StoredValue'
import { userStore } from '~/stores/user/user'

/** Other users of the phone keep their data. */
export async function closeAccount() {
  await userSetDisable({})
  const { currentUserId } = userStore
  // The files are deleted in the background. The values that name them go last.
  void pictureHistory.remove(pictureHistory.keys)
  void removeAllReviewDrafts()
  goodsMemos.forget(currentUserId).catch((error) => writeUserLog('[DB]', error))
  forgetValuesOf(currentUserId)
  quickValues.forget()
  userStore.logOutLocally()
}
