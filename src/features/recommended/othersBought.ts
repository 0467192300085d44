import type { RecommendGoodsItem } from '~/api/content/pages'
import { recommendGetItemToItemGoods } from '~/api/goods'
import { Paged } from '~/ui/list/paging/Paged'

/** What those bought who looked at a goods, page after page. `pos` tells that this shows on an order's page. */
export const othersBought = (pid: string, pos?: 'order_detail') =>
  new Paged<RecommendGoodsItem>(
    async (wanted = 0) => {
      const asked = { pid, page: wanted, ...(pos && { pos }) }
      // The next page follows the one that the host says it has shown.
      const { similar_products, has_more, page = wanted } = await recommendGetItemToItemGoods(asked)
      return { items: similar_products, next: has_more ? page + 1 : undefined }
    },
    (goods) => goods.pid,
  )
