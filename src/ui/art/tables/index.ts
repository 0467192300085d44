import { common } from './common'
import { error } from './error'
import { goodsDetail } from './goodsDetail'
import { mine } from './mine'
import { search } from './search'

export const tables = { ...common, ...error, ...goodsDetail, ...mine, ...search }
