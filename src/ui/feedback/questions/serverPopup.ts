import type { Params } from '~/api/client/request'
import { cancelButton, confirmButton, readServerPopup, type ServerPopupDialog } from '~/api/client/serverPopup'
import { showConfirmDialog } from '../confirm'
import { withLoading } from '../feedback'

/**
 * Asks the user a question that the back end has sent. Returns what the repeated request must carry, or nothing when the user doesn't
 * agree.
 */
async function showServerPopupDialog(dialog: ServerPopupDialog): Promise<Params | undefined> {
  const confirm = confirmButton(dialog)
  const cancelText = cancelButton(dialog)?.text || '我知道了'
  const buttons = confirm ? { cancelText, confirmText: confirm.text } : { cancelText: null, confirmText: cancelText }
  const agreed = await showConfirmDialog({ title: dialog.title, content: dialog.content, ...buttons })
  return agreed ? confirm?.params : undefined
}

/**
 * Sends a request that the back end may answer with a question. Once the user agrees, it goes out again with what the question adds.
 * Nothing is answered when the user doesn't agree.
 */
export async function withQuestions<T>(send: (agreed: Params) => Promise<T>, agreed: Params = {}): Promise<T | undefined> {
  try {
    return await send(agreed)
  } catch (error) {
    const question = readServerPopup(error)
    if (!question) throw error
    const more = await showServerPopupDialog(question)
    return more && withQuestions(send, { ...agreed, ...more })
  }
}

/** Sends a request under the loading box, and again with the user's answers to what the back end asks. */
export const withLoadingAndQuestions = <T>(send: (agreed: Params) => Promise<T>) => withLoading(() => withQuestions(send))
