import { jsonToId, jsonToInt, jsonToString, jsonToStringList, listOrMembersOf, type RecordOf, record } from '../client/read'
import { get, type NoParams, noContent, postQuietly } from '../client/request'

export const realNameRecord = record({
  id: jsonToId,
  idcard_name: jsonToString,
  /** The whole identity number, so only its owner may see it. */
  idcard_num: jsonToString,
  /** 1: the current payer. */
  is_default: jsonToInt,
  /** URLs of the photos of the card: front, then back. */
  idcard_imgs: jsonToStringList,
})
export type RealNameRecord = RecordOf<typeof realNameRecord>

export const userGetUserAuthListByUid = get<NoParams, RealNameRecord[]>(
  '/User/getUserAuthListByUid',
  listOrMembersOf(realNameRecord),
)
export const userDelUserAuthById = postQuietly<{ id: string }, void>('/User/delUserAuthById', noContent)

const saveResponse = record({ reward_text: jsonToString })
type SentRealName = { idcard_name: string; idcard_num: string; is_default: number; idcard_imgs: string }
const addAuth = postQuietly<SentRealName, RecordOf<typeof saveResponse>>('/User/userAddAuth', saveResponse)
const updateAuth = postQuietly<SentRealName & { id?: string }, RecordOf<typeof saveResponse>>(
  '/User/updateUserAuth',
  saveResponse,
)

interface RealName {
  idcard_name: string
  idcard_num: string
  is_default?: boolean
  /** The keys of uploaded photos, the front first. */
  photos?: string[]
}

export function userSaveUserAuth({ idcard_name, idcard_num, is_default = false, photos = [] }: RealName, id?: string) {
  const fields = { idcard_name, idcard_num, is_default: Number(is_default), idcard_imgs: photos.join(',') }
  return id === undefined ? addAuth(fields) : updateAuth({ ...(id && { id }), ...fields })
}

export type { addAuth, updateAuth }
