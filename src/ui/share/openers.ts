import { sheet } from '~/navigation/opener'

export type ShareTarget = 'wechat' | 'qq' | 'copy'

export interface ShareOptions {
  /** The sheet stays open for other targets until the user closes it. */
  onChoose: (target: ShareTarget) => unknown
}

export const showGoodsShareSheet = sheet<ShareOptions>(() => import('./GoodsShareSheet'))
