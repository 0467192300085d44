import type { ReactNode } from 'react'
import { requestFailed } from '~/api/client/http'
import { isLostResponse } from '~/api/client/request'
import { makeState } from '~/device/makeState'
import { UserFacingError } from '~/device/UserFacingError'
import { logErrorToUserLog, writeUserLog } from '~/device/userLog'
import { layers } from '~/navigation/layers'

/** `isSilent`: not for screen readers, which say the same words elsewhere. */
type Toast = { id: number; text: string; isSilent: boolean }
/** `topLayerId`: the id of the top layer when the loading overlay appeared. The overlay covers that one and all below it. */
type Loading = { id: number; topLayerId: number; box?: ReactNode }

class Feedback {
  toast?: Toast
  loadings: Loading[] = []
  /** The last text for screen readers only. */
  announcement = ''
  private lastId = 0

  constructor() {
    makeState(this)
  }

  showToast(text: string, isSilent = false) {
    const id = ++this.lastId
    const close = () => {
      if (this.toast?.id === id) this.toast = undefined
    }
    this.toast = { id, text, isSilent }
    setTimeout(close, 2000)
    return close
  }

  showLoading(box?: ReactNode) {
    const id = ++this.lastId
    this.loadings = [...this.loadings, { id, topLayerId: layers.top?.id ?? 0, box }]
    return () => {
      this.loadings = this.loadings.filter((loading) => loading.id !== id)
    }
  }

  /**
   * The current loading overlay. Pages and dialogs that have opened since are above it, since the work may wait for an answer
   * there.
   */
  get loading() {
    const loading = this.loadings.at(-1)
    return loading && (layers.top?.id ?? 0) <= loading.topLayerId ? loading : undefined
  }
}

export const feedback = new Feedback()

// Keeps the user on the page while the app works, since they would miss the result.
layers.mayLeave = () => !feedback.loading

export const showToastMessage = (text?: string) => (text ? feedback.showToast(text) : undefined)

/** Tells users of a screen reader about a change that others see on the page. */
export function announce(text: string) {
  feedback.announcement = ''
  // A screen reader says the same words again only if the text was empty in between.
  setTimeout(() => {
    feedback.announcement = text
  }, 100)
}

/** Technical details, such as a request's status, only go to the log. */
export function messageOf(error: unknown) {
  if (!(error instanceof UserFacingError && error.message)) {
    logErrorToUserLog(error)
    return '出了点问题，请稍后再试'
  }
  const { message, stack } = error
  // Leaves out the response that came with the error, since that may name the user.
  console.debug(stack)
  if (!message.startsWith(requestFailed)) return message
  if (message !== requestFailed) writeUserLog(message)
  return requestFailed
}

/** Covers the app until the returned function is called. Prefer `withLoading`, which always removes the overlay. */
export const showLoadingOverlay = (box?: ReactNode) => feedback.showLoading(box)

/** A failure shows a toast and returns nothing. `box` replaces the plain box, or is a text in it. */
export async function withLoading<T>(work: () => Promise<T>, box?: ReactNode): Promise<T | undefined> {
  const close = showLoadingOverlay(box)
  try {
    return await work()
  } catch (error) {
    showToastMessage(messageOf(error))
    return undefined
  } finally {
    close()
  }
}

export const tryWithLoading = async (work: () => Promise<unknown>) => (await withLoading(() => work().then(() => true))) ?? false

/**
 * Sends a request that must not be sent twice, under the loading overlay. Returns `lost` if no response came: the request may
 * have arrived.
 */
export async function sendWithLoading(send: () => Promise<unknown>): Promise<'sent' | 'refused' | 'lost'> {
  const close = showLoadingOverlay()
  try {
    await send()
    return 'sent'
  } catch (error) {
    showToastMessage(messageOf(error))
    return isLostResponse(error) ? 'lost' : 'refused'
  } finally {
    close()
  }
}
