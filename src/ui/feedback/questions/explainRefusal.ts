import { ApiError } from '~/api/client/request'
import { messageOf, showToastMessage, withLoading } from '../feedback'
import { showNotice } from '../notice'

/**
 * Sends a request. If the back end refuses it, explains why in a dialog and returns the error code. Other failures show a toast
 * and return -1.
 */
export async function explainRefusal(ask: () => Promise<unknown>): Promise<number | undefined> {
  const refusal = await withLoading(() =>
    ask().then(
      () => undefined,
      (error) => error,
    ),
  )
  if (!refusal) return undefined
  if (refusal instanceof ApiError) {
    await showNotice(refusal.message)
    return refusal.code
  }
  showToastMessage(messageOf(refusal))
  return -1
}
