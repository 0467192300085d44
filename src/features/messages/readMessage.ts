import { messageGetMessageById, messageNoteRead } from '~/api/account/messages'
import { messageCenter } from '~/stores/user/counts'

/** Runs a request after which the back end counts a message as read, and then updates the number on all bells. */
const countingAsRead =
  <T>(send: (params: { id: string }) => Promise<T>) =>
  async (id: string) => {
    const response = await send({ id })
    messageCenter.refresh().catch(() => {})
    return response
  }

export const readMessage = countingAsRead(messageGetMessageById)
/** Marks a message as read that opens something other than its own page. */
export const noteMessageRead = countingAsRead(messageNoteRead)
