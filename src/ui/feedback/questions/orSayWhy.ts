import { ApiError } from '~/api/road/request'
import { messageOf, showToastMessage, withLoading } from '../feedback'
import { showNotice } from '../notice'

/** Asks the back end for something, and lets the user read at leisure why it refused. Answers the code of the refusal, if there was one. */
export async function orSayWhy(ask: () => Promise<unknown>): Promise<number | undefined> {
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
