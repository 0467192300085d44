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

const openConfirmDialog = dialog<ConfirmOptions, boolean>(() => import('./ConfirmDialog'))

let last: Promise<unknown> = Promise.resolve()

/** Asks for a yes or no. Questions asked at once show one after another. */
export function showConfirmDialog(options: ConfirmOptions): Promise<boolean> {
  const answer = last.then(() => openConfirmDialog(options)).then((confirmed) => confirmed === true)
  last = answer.catch(() => {})
  return answer
}
