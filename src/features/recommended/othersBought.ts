import type { RecommendGoodsItem } from '~/api/content/pages'
import { recommendGetItemToItemGoods } from '~/api/goods'
import { Paged } from '~/ui/list/paging/Paged'

/** What those bought who looked at a goods, page after page. `pos` tells that this shows on an order's page. */
export const othersBought = (pid: string, pos?: 'order_detail') =>
  new Paged<RecommendGoodsItem>(
    async (page = 0) => {
      const { similar_products, has_more } = await recommendGetItemToItemGoods({ pid, page, ...(pos && { pos }) })
      return { items: similar_products, next: has_more ? page + 1 : undefined }
    },
    (goods) => goods.pid,
  )
