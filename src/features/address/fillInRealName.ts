import { userGetUserAuthListByUid } from '~/api/account/userAuth'
import { withLoading } from '~/ui/feedback/feedback'
import { openRealNameEditorPage } from './identity/openers'
import { openRealNameListPage } from './openers'

/** Lets the user verify a name for customs. Without any verified name yet, the form opens instead of an empty list. */
export async function fillInRealName() {
  const names = await withLoading(() => userGetUserAuthListByUid({}))
  if (names) await (names.length ? openRealNameListPage() : openRealNameEditorPage())
}
