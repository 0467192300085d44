import type { ReactNode } from 'react'
import { type Layer, layers } from '~/navigation/layers'
import { dialog } from '~/navigation/opener'
import { userStore } from '~/stores/user/user'

export interface SafeWay {
  text: string
  act: () => Promise<boolean>
}

export interface ConfirmOptions {
  title?: string
  content?: ReactNode
  /** `null` leaves the button out. */
  cancelText?: string | null
  confirmText?: string
  /** What it confirms can't be undone. */
  isFinal?: boolean
  /** A way to confirm it without a loss. Its `act` answers whether that worked; if not, the question stays. */
  safely?: SafeWay
  align?: 'center' | 'start'
  /** `false` keeps the dialog until a button is pressed. */
  backCloses?: boolean
  /** A tap beside the dialog closes it, too. */
  tapBesideCloses?: boolean
}

const openConfirmDialog = dialog<ConfirmOptions, boolean>(() => import('./ConfirmDialog'))

/** Fetches what questions are drawn with: some are asked when the line is dead. */
export const loadConfirmDialog = () => openConfirmDialog.load()

/** The last question of each page. */
const turns = new Map<Layer | undefined, Promise<unknown>>()

/**
 * Asks for a yes or no. Questions that a page asks at once show one after another, and end with the page; those of another one don't
 * wait for them. None shows to anybody but the user whom it was meant for.
 */
export function showConfirmDialog(options: ConfirmOptions): Promise<boolean> {
  const { page } = layers
  const { currentUserId } = userStore
  const isStillMeant = () => page?.phase !== 'leaving' && (!currentUserId || currentUserId === userStore.currentUserId)
  const before = turns.get(page)
  const asked = before ? before.then(() => isStillMeant() && openConfirmDialog(options)) : openConfirmDialog(options)
  const answer = asked.then((confirmed) => confirmed === true)
  const turn = answer
    .catch(() => {})
    .then(() => {
      if (turns.get(page) === turn) turns.delete(page)
    })
  turns.set(page, turn)
  return answer
}
