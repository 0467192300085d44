import { jsonToString, record, required } from '../../src/api/client/read'
import { postQuietly } from '../../src/api/client/request'

/** A friend follows the invitation that a card leads to. Returns who it was. */
export const friendAccept = postQuietly<{ target: string }, { nickname: string }>(
  '/Friend/accept',
  required(record({ nickname: jsonToString })),
)
