import { jsonToString } from './read'
import { get } from './request'

/** A keyword that finds goods like the one of this name. */
export const searchGetSimGoodsName = get<{ name: string }, string>('/Search/getSimGoodsName', jsonToString)
