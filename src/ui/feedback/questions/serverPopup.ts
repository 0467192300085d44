import type { Params } from '~/api/client/request'
import { cancelButton, confirmButton, readServerPopup, type ServerPopupDialog } from '~/api/client/serverPopup'
import { showConfirmDialog } from '../confirm'
import { withLoading } from '../feedback'

async function showServerPopupDialog(dialog: ServerPopupDialog): Promise<Params | undefined> {
  const confirm = confirmButton(dialog)
  const cancelText = cancelButton(dialog)?.text || '我知道了'
  const buttons = confirm ? { cancelText, confirmText: confirm.text } : { cancelText: null, confirmText: cancelText }
  const agreed = await showConfirmDialog({ title: dialog.title, content: dialog.content, ...buttons })
  return agreed ? confirm?.params : undefined
}

/**
 * Sends a request that the back end may refuse with a question. If the user agrees, sends it again with the question's fields.
 * Returns nothing if the user declines.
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

export const withLoadingAndQuestions = <T>(send: (agreed: Params) => Promise<T>) => withLoading(() => withQuestions(send))
