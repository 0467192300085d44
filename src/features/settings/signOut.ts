import { layers } from '~/navigation/layers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { sessionEnd } from '~/stores/user/sessionEnd'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { withLoading } from '~/ui/feedback/feedback'

export const signOut = oneAtATime(async () => {
  if (!(await showConfirmDialog({ content: '确定要登出吗？' }))) return
  await withLoading(sessionEnd.signOut)
  await layers.closeAllAboveRoot()
})
