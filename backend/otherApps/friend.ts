import { jsonToString, record, required } from '../../src/api/client/read'
import { postQuietly } from '../../src/api/client/request'

export const friendAccept = postQuietly<{ target: string }, { nickname: string }>(
  '/Friend/accept',
  required(record({ nickname: jsonToString })),
)
