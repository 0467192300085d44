import { messageGetMessageById, messageNoteRead } from '~/api/account/messages'
import { messageCenter } from '~/stores/user/counts'

/** The back end counts a message as read from then on, and so do the bells. */
const countingAsRead =
  <T>(send: (asked: { id: string }) => Promise<T>) =>
  async (id: string) => {
    const answer = await send({ id })
    messageCenter.refresh().catch(() => {})
    return answer
  }

export const readMessage = countingAsRead(messageGetMessageById)
/** For a message that leads elsewhere. */
export const noteMessageRead = countingAsRead(messageNoteRead)
