import { sheet } from '~/navigation/opener'

export type ShareTarget = 'wechat' | 'qq' | 'copy'

export interface ShareOptions {
  /** Does the sharing. The sheet stays open for another way, until the user closes it. */
  onChoose: (target: ShareTarget) => unknown
}

export const openGoodsShareSheet = sheet<ShareOptions>(() => import('./GoodsShareSheet'))
