import { userLogout } from '~/api/session'
import { layers } from '~/navigation/layers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { userStore } from '~/stores/user/user'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { withLoading } from '~/ui/feedback/feedback'

/** Signs the user out once that is confirmed, and returns to the tabs. */
export const signOut = oneAtATime(async () => {
  if (!(await showConfirmDialog({ content: '确定要登出吗？', tone: 'red' }))) return
  // Whoever wants to leave can do so without a network.
  await withLoading(() => userLogout({}).catch(() => {}))
  userStore.logOutLocally()
  layers.closeAllAboveRoot()
})
