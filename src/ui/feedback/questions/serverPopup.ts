import type { Params } from '~/api/client/request'
import { cancelButton, confirmButton, readServerPopup, type ServerPopupDialog } from '~/api/client/serverPopup'
import { showConfirmDialog } from '../confirm'
import { withLoading } from '../feedback'

async function showServerPopupDialog(dialog: ServerPopupDialog): Promise<Params | undefined> {
  const confirm = confirmButton(dialog)
  const cancelText = cancelButton(dialog)?.text || '我知道了'
  const buttons = confirm ? { cancelText, confirmText: confirm.text } : { cancelText: null, confirmText: cancelText }
  const isConfirmed = await showConfirmDialog({ title: dialog.title, content: dialog.content, ...buttons })
  return isConfirmed ? confirm?.params : undefined
}

/**
 * Sends a request that the back end may refuse with a question. If the user agrees, sends it again with the question's fields.
 * Returns nothing if the user declines.
 */
export async function withQuestions<T>(send: (answers: Params) => Promise<T>, answers: Params = {}): Promise<T | undefined> {
  try {
    return await send(answers)
  } catch (error) {
    const question = readServerPopup(error)
    if (!question) throw error
    const newAnswers = await showServerPopupDialog(question)
    return newAnswers && withQuestions(send, { ...answers, ...newAnswers })
  }
}

export const withLoadingAndQuestions = <T>(send: (answers: Params) => Promise<T>) => withLoading(() => withQuestions(send))
