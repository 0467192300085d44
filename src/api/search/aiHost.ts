import { buildAiSearchHostUrl } from '../client/hosts'
import { parseResponse } from '../client/parseResponse'
import { jsonToInt, jsonToObject, jsonToString } from '../client/read'
import { ApiError, type RequestOptions, sendApiRequest, wordless } from '../client/request'

/** Reads a response of the AI host from its `data`. Some responses have more data in the envelope. */
type Read<T> = (data: unknown, envelope: Record<string, unknown>) => T

/** Calls the AI host. Its response may be a text, and may contain another envelope with a code of its own. */
export async function askAiHost<T>(path: string, read: Read<T>, options: Omit<RequestOptions, 'baseUrl'> = {}): Promise<T> {
  const reply = await sendApiRequest(path, { ...options, baseUrl: buildAiSearchHostUrl() })
  const data = typeof reply.data === 'string' ? parseResponse(reply.data) : reply.data
  const inner = jsonToObject(data)
  const answer = inner && 'code' in inner ? inner : { ...reply, data }
  const code = jsonToInt(answer.code)
  if (code) throw new ApiError(jsonToString(answer.msg) || wordless(path, code), code, answer)
  return read(answer.data, answer)
}
