import { openPictureSearchPage } from '~/features/search/openers'
import type { GoodsDetailPageState } from '../../state/GoodsDetailPageState'

export function findSimilar({ goods, pid, pictures }: GoodsDetailPageState) {
  return openPictureSearchPage({
    site_id: goods?.site_id,
    pictureUrl: pictures.cover,
    title: `已为您查找相似商品\n原商品：${goods?.pname ?? ''}`,
    waitingText: '相似商品分析中...',
    scene: { kind: 'searchPhotoSim', value: pid },
  })
}
