import { messageGetMessageById } from '~/api/account/messages'
import { messageCenter } from '~/stores/user/counts'

/** Fetches a message. The back end counts it as read from then on, and so do the bells. */
export async function readMessage(id: string) {
  const message = await messageGetMessageById({ id })
  messageCenter.refresh().catch(() => {})
  return message
}
