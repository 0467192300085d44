import { buildAiSearchHostUrl } from '../client/hosts'
import { parseResponse } from '../client/parseResponse'
import { jsonToInt, jsonToObject, readAt } from '../client/read'
import { ApiError, type Params, refusalMessage, sendApiRequest } from '../client/request'

/** Reads a response of the AI host from its `data`. Some responses have more data in the envelope. */
type Read<T> = (data: unknown, envelope: Record<string, unknown>) => T

const operation =
  (method: 'GET' | 'POST') =>
  <RequestParams extends Params, T>(path: string, read: Read<T>) =>
  async (params: RequestParams, extraCommonParams?: Params): Promise<T> => {
    const fields = method === 'GET' ? { params } : { data: params }
    const outer = await sendApiRequest(path, { method, ...fields, extraCommonParams, baseUrl: buildAiSearchHostUrl() })
    // The response may be a text, and may contain another envelope with a code of its own.
    const data = typeof outer.data === 'string' ? parseResponse(outer.data) : outer.data
    const inner = jsonToObject(data)
    const response = inner && 'code' in inner ? inner : { ...outer, data }
    const code = jsonToInt(response.code)
    if (code) throw new ApiError(refusalMessage(path, code, response.msg), code, response)
    return readAt(path, (json) => read(json, response), response.data)
  }

/** One operation of the AI host, like `get` for the API. */
export const getFromAi = operation('GET')
/** Sends its fields as JSON. */
export const postToAi = operation('POST')
