import { buildAiSearchHostUrl } from '../client/hosts'
import { jsonToStringList, record } from '../client/read'
import { postQuietly, sendApiRequest } from '../client/request'

const getTextToZh = postQuietly<{ data: string[] }, { list: string[] }>(
  '/Translate/getTextToZh',
  record({ list: jsonToStringList }),
)

/** Returns Japanese texts in Chinese, in the same order. */
export const translateGetTextToZh = async (texts: string[]) => (await getTextToZh({ data: texts })).list

/** The AI host may send the list as a text. */
export async function aiTranslateNames(names: string[]): Promise<string[]> {
  const options = { method: 'POST', data: { names }, baseUrl: buildAiSearchHostUrl() } as const
  const { data } = await sendApiRequest('/translate/names', options)
  const list = typeof data === 'string' ? JSON.parse(data) : data
  if (!Array.isArray(list)) throw new Error('aiTranslateTextToZh error')
  return jsonToStringList(list)
}

export type { getTextToZh }
