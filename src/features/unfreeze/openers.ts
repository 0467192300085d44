import { page } from '~/navigation/opener'

/** Asks for a goods to be released that is withheld. `restriction` is why it is. */
export const openGoodsUnfreezePage = page<{ pid: string; restriction?: string }>(() => import('./GoodsUnfreezePage'))

/** Asks to allow a keyword that the search refused. */
export const openKeywordUnfreezePage = page<{ keyword: string; translated: string }>(() => import('./KeywordUnfreezePage'))
