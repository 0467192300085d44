import { ApiError } from '~/api/road/request'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf, withLoading } from '~/ui/feedback/feedback'

/** Asks the back end for something, and lets the user read at leisure why it refused. Answers the code of the refusal, if there was one. */
export async function orSayWhy(ask: () => Promise<unknown>): Promise<number | undefined> {
  const refusal = await withLoading(() =>
    ask().then(
      () => undefined,
      (error) => error,
    ),
  )
  if (!refusal) return undefined
  await showConfirmDialog({ title: '提示', content: messageOf(refusal), cancelText: null })
  return refusal instanceof ApiError ? refusal.code : -1
}
