import { page } from '~/navigation/opener'

/** `restriction` is the reason why the user can't buy the item. */
export const openGoodsUnfreezePage = page<{ pid: string; restriction?: string }>(() => import('./GoodsUnfreezePage'))

export const openKeywordUnfreezePage = page<{ keyword: string; translated: string }>(() => import('./KeywordUnfreezePage'))
