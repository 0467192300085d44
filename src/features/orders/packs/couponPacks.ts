import { type CouponPack, couponGetBundleOrderList } from '~/api/rewards/couponPacks'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'

/** If the back end doesn't say how many pages there are, it says how many packs. */
export const boughtPacks = () =>
  new PagedQuery<CouponPack>(
    async ({ page, countBefore } = { page: 1, countBefore: 0 }) => {
      const { list, total_page, total_count } = await couponGetBundleOrderList(page)
      const loadedCount = countBefore + list.length
      const hasMore = total_page > 0 ? page < total_page : loadedCount < total_count
      return { items: list, next: hasMore && list.length ? { page: page + 1, countBefore: loadedCount } : undefined }
    },
    ({ order_sn }) => order_sn,
  )
