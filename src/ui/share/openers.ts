import { sheet } from '~/navigation/opener'

export type ShareTarget = 'wechat' | 'qq' | 'copy'

export interface ShareOptions {
  /** Shares by the way that the user has tapped. The sheet stays open for another way, until they close it. */
  onChoose: (target: ShareTarget) => unknown
}

export const openGoodsShareSheet = sheet<ShareOptions>(() => import('./GoodsShareSheet'))
