import { retryIfLost } from '../client/changes'
import { jsonToString, listOrMembersOf, orNone, type RecordOf, record, requiredOrEmpty } from '../client/read'
import { get, type NoParams, noContent, postQuietly } from '../client/request'
import { goodsListItemFields } from './goodsListItem'

const footprint = record({
  created_at: jsonToString,
  goods: orNone(record({ ...goodsListItemFields, site_name: jsonToString })),
})
export type Footprint = RecordOf<typeof footprint>

const footprints = requiredOrEmpty(record({ list: listOrMembersOf(footprint) }))

/** Latest first. */
export const footPrintGetList = get<{ page: number; count: 30 }, RecordOf<typeof footprints>>('/FootPrint/getList', footprints)
export const footPrintClearFootPrint = retryIfLost(postQuietly<NoParams, void>('/FootPrint/clearFootPrint', noContent))
