import type { ReactNode } from 'react'
import { dialog } from '~/navigation/opener'
import { userStore } from '~/stores/user/user'

export interface ConfirmOptions {
  title?: string
  content?: ReactNode
  /** `null` leaves the button out. */
  cancelText?: string | null
  confirmText?: string
  /** What it confirms can't be undone. */
  isFinal?: boolean
  align?: 'center' | 'start'
  /** `false` keeps the dialog until a button is pressed. */
  backCloses?: boolean
}

const loadQuestion = () => import('./ConfirmDialog')
const openConfirmDialog = dialog<ConfirmOptions, boolean>(loadQuestion)

/** Fetches what questions are drawn with: some are asked when the line is dead. */
export const loadConfirmDialog = () => Promise.all([loadQuestion(), import('~/navigation/Modal')])

let last: Promise<unknown> = Promise.resolve()

/** Asks for a yes or no. Questions asked at once show one after another, and none to anybody but the user whom it was meant for. */
export function showConfirmDialog(options: ConfirmOptions): Promise<boolean> {
  const { currentUserId } = userStore
  const isStillMeant = () => !currentUserId || currentUserId === userStore.currentUserId
  const answer = last.then(() => isStillMeant() && openConfirmDialog(options)).then((confirmed) => confirmed === true)
  last = answer.catch(() => {})
  return answer
}
