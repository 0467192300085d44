import { type CouponPack, couponGetBundleOrderList } from '~/api/rewards/couponPacks'
import { Paged } from '~/ui/list/paging/Paged'

/** The packs that the user has bought. Where the back end doesn't count its pages, it counts the packs. */
export const boughtPacks = () =>
  new Paged<CouponPack>(
    async ({ page, before } = { page: 1, before: 0 }) => {
      const { list, total_page, total_count } = await couponGetBundleOrderList(page)
      const known = before + list.length
      const hasMore = total_page > 0 ? page < total_page : known < total_count
      return { items: list, next: hasMore && list.length ? { page: page + 1, before: known } : undefined }
    },
    ({ order_sn }) => order_sn,
  )
