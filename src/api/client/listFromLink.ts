import { UserFacingError } from '~/device/UserFacingError'
import { jsonToObject } from './read'
import { sendApiRequest } from './request'

/**
 * Loads the list behind a link from the back end. Only the link's path and parameters count: the request always goes to the API.
 */
export async function fetchListFromApiLink(link: string): Promise<unknown[]> {
  const { pathname, searchParams } = new URL(link, 'https://api.invalid')
  if (!/^(\/[\w.-]+)+$/.test(pathname)) throw new UserFacingError('数据格式错误')
  const { data } = await sendApiRequest(pathname, { params: Object.fromEntries(searchParams) })
  const list = Array.isArray(data) ? data : jsonToObject(data)?.list
  if (!Array.isArray(list)) throw new UserFacingError('数据格式错误')
  return list
}
