import { page } from '~/navigation/opener'

/** Lets the user ask the service to allow an item. `restriction` is the reason why they can't buy it. */
export const openGoodsUnfreezePage = page<{ pid: string; restriction?: string }>(() => import('./GoodsUnfreezePage'))

/** Lets the user ask the service to allow a keyword that the search refused. */
export const openKeywordUnfreezePage = page<{ keyword: string; translated: string }>(() => import('./KeywordUnfreezePage'))
