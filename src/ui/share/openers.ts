import { sheet } from '~/navigation/opener'

export type ShareTarget = 'wechat' | 'qq' | 'copy'

/** Asks with whom to share, and answers it. The sharing itself is the caller's. */
export const openGoodsShareSheet = sheet<object, ShareTarget>(() => import('./GoodsShareSheet'))
