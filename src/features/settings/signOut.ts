import { when } from 'mobx'
import { userLogout } from '~/api/session'
import { layers } from '~/navigation/layers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { connection } from '~/stores/config/connection'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { withLoading } from '~/ui/feedback/feedback'

/** Signs the user out once that is confirmed, and returns to the tabs. */
export const signOut = oneAtATime(async () => {
  if (!(await showConfirmDialog({ content: '确定要登出吗？', tone: 'red' }))) return
  await withLoading(endSession)
  userStore.logOutLocally()
  layers.closeAllAboveRoot()
})

/** Whoever wants to leave can do so without a network. The back end hears of it later, unless somebody has signed in by then. */
async function endSession() {
  try {
    await userLogout({})
  } catch {
    if (!connection.isLost) return
    when(
      () => !connection.isLost,
      () => void (userStore.isLoggedIn || endSession()),
    )
  }
}
