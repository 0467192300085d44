import { userGetUserAuthListByUid } from '~/api/account/userAuth'
import { withLoading } from '~/ui/feedback/feedback'
import { openRealNameEditorPage } from './identity/openers'
import { openRealNameListPage } from './openers'

export async function fillInRealName() {
  const names = await withLoading(() => userGetUserAuthListByUid({}))
  if (names) await (names.length ? openRealNameListPage() : openRealNameEditorPage())
}
