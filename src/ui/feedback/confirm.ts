import type { ReactNode } from 'react'
import { dialog } from '~/navigation/opener'

export interface ConfirmOptions {
  title?: string
  content?: ReactNode
  /** `null` leaves the button out. */
  cancelText?: string | null
  confirmText?: string
  /** How the confirming word looks. */
  tone?: 'plain' | 'red' | 'green'
  align?: 'center' | 'start'
  /** `false` keeps the dialog until a button is pressed. */
  backCloses?: boolean
}

const loadQuestion = () => import('./ConfirmDialog')
const openConfirmDialog = dialog<ConfirmOptions, boolean>(loadQuestion)

/** Fetches what questions are drawn with: some are asked when the line is dead. */
export const loadConfirmDialog = () => Promise.all([loadQuestion(), import('~/navigation/Modal')])

let last: Promise<unknown> = Promise.resolve()

/** Asks for a yes or no. Questions asked at once show one after another. */
export function showConfirmDialog(options: ConfirmOptions): Promise<boolean> {
  const answer = last.then(() => openConfirmDialog(options)).then((confirmed) => confirmed === true)
  last = answer.catch(() => {})
  return answer
}
