import type { ReactNode } from 'react'
import { type Layer, layers } from '~/navigation/layers'
import { dialog } from '~/navigation/opener'
import { userStore } from '~/stores/user/user'

export interface SafeAction {
  text: string
  act: () => Promise<boolean>
}

export interface ConfirmOptions {
  title?: string
  content?: ReactNode
  /** `null`: no such button. */
  cancelText?: string | null
  confirmText?: string
  /** The confirmed action can't be undone. */
  isFinal?: boolean
  /**
   * A third button, which avoids a loss, such as by saving a draft first. If its `act` resolves with `false`, the dialog stays
   * open.
   */
  safely?: SafeAction
  align?: 'center' | 'start'
  /** `false` keeps the back button from closing the dialog. */
  backCloses?: boolean
  /** Only for questions that appear when the user goes back, if they lose nothing that they wrote. */
  backConfirms?: boolean
  tapBesideCloses?: boolean
}

const showDialog = dialog<ConfirmOptions, boolean>(() => import('./ConfirmDialog'))

/** Some questions are asked while offline. */
export const loadConfirmDialog = () => showDialog.load()

const queueEnds = new Map<Layer | undefined, Promise<unknown>>()

/**
 * Several questions of one page appear one after another. Those still waiting are dropped when the page closes or another user
 * signs in. Questions of different pages don't wait for each other.
 */
export function showConfirmDialog(options: ConfirmOptions): Promise<boolean> {
  const { page } = layers
  const { currentUserId } = userStore
  const isStillMeant = () => page?.phase !== 'leaving' && (!currentUserId || currentUserId === userStore.currentUserId)
  const lastEnd = queueEnds.get(page)
  const result = lastEnd ? lastEnd.then(() => isStillMeant() && showDialog(options)) : showDialog(options)
  const answer = result.then((confirmed) => confirmed === true)
  const queueEnd = answer
    .catch(() => {})
    .then(() => {
      if (queueEnds.get(page) === queueEnd) queueEnds.delete(page)
    })
  queueEnds.set(page, queueEnd)
  return answer
}
