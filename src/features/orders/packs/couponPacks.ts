import { type CouponPack, couponGetBundleOrderList, packsOnPage } from '~/api/rewards/couponPacks'
import { Paged } from '~/ui/list/paging/Paged'

/** The packs that the user has bought. Where the back end doesn't count its pages, it counts the packs. */
export const boughtPacks = () =>
  new Paged<CouponPack>(
    async (page = 1) => {
      const { list, total_page, total_count } = await couponGetBundleOrderList(page)
      const hasMore = total_page > 0 ? page < total_page : page * packsOnPage < total_count
      return { items: list, next: hasMore && list.length ? page + 1 : undefined }
    },
    ({ order_sn }) => order_sn,
  )
