import { buildAiSearchHostUrl } from '../client/hosts'
import { parseResponse } from '../client/parseResponse'
import { jsonToInt, jsonToObject } from '../client/read'
import { ApiError, type RequestOptions, refusalMessage, sendApiRequest } from '../client/request'

/** Reads a response of the AI host from its `data`. Some responses have more data in the envelope. */
type Read<T> = (data: unknown, envelope: Record<string, unknown>) => T

/** The response may be a text, and may contain another envelope with a code of its own. */
export async function fetchFromAiHost<T>(path: string, read: Read<T>, options: Omit<RequestOptions, 'baseUrl'> = {}): Promise<T> {
  const outer = await sendApiRequest(path, { ...options, baseUrl: buildAiSearchHostUrl() })
  const data = typeof outer.data === 'string' ? parseResponse(outer.data) : outer.data
  const inner = jsonToObject(data)
  const response = inner && 'code' in inner ? inner : { ...outer, data }
  const code = jsonToInt(response.code)
  if (code) throw new ApiError(refusalMessage(path, code, response.msg), code, response)
  return read(response.data, response)
}
