import type {
  newGoodsSubscribeGetSubscribeDetail,
  newGoodsSubscribeGetSubscribeList,
} from '../../../src/api/lists/subscriptions.ts'
import { priceNow } from '../../catalogue/auctions.ts'
import { timeText } from '../../catalogue/time.ts'
import type { Family, Reply } from '../../family.ts'
import { type FoundGoods, subscriptionsOf } from '../../people/lists/subscriptions.ts'
import { watchSearch, watchSeller } from '../../people/lists/watches.ts'

/** Smaller ones come first. */
const ranks: Record<string, (found: FoundGoods) => number> = {
  distribute_at: ({ at }) => at,
  create_at: ({ goods }) => goods.listedAt,
  price_jp: ({ goods }) => priceNow(goods),
}

function sorted(found: FoundGoods[], sort = '', direction = 'asc') {
  const rank = ranks[sort]
  const sign = direction === 'desc' ? -1 : 1
  return rank ? found.toSorted((a, b) => sign * (rank(a) - rank(b))) : found
}

interface Wanted {
  site_id: number
  seller_id: string | number
  params: string
}

export const subscriptions: Family = {
  '/NewGoodsSubscribe/getSubscribeList': (_, { user }): Reply<typeof newGoodsSubscribeGetSubscribeList> =>
    subscriptionsOf(user).all.map(({ id, watch, isStopped, total }) => ({
      id,
      site_id: watch.siteId,
      seller_id: watch.seller?.id ?? '0',
      seller_name: watch.seller?.nameZh ?? '',
      status: isStopped ? 2 : 1,
      total,
      params: watch.params,
    })),
  '/NewGoodsSubscribe/getSubscribeDetail': (fields, { user }): Reply<typeof newGoodsSubscribeGetSubscribeDetail> =>
    sorted(subscriptionsOf(user).goodsFound(fields.is_read === '1'), fields.sort, fields.direction).map((found) => ({
      id: found.id,
      pid: found.goods.pid,
      pname: found.goods.nameZh,
      pimg: found.goods.pictures[0],
      price_jp: priceNow(found.goods),
      site_id: found.goods.siteId,
      distribute_at: timeText(found.at),
    })),
  '/NewGoodsSubscribe/subscribe': (_, { user, json }) => {
    const { site_id, seller_id, params } = json as Wanted
    const about = JSON.parse(params)
    const isSearch = !Number(seller_id)
    subscriptionsOf(user).add(isSearch ? watchSearch(String(site_id), about.post, about) : watchSeller(String(seller_id), about))
  },
  '/NewGoodsSubscribe/markAsRead': (_, { user, json }) =>
    subscriptionsOf(user).markSeen(JSON.parse((json as { detail_ids: string }).detail_ids)),
  '/NewGoodsSubscribe/stop': ({ subscribe_id }, { user }) => subscriptionsOf(user).stop(subscribe_id),
  '/NewGoodsSubscribe/reopen': ({ subscribe_id }, { user }) => subscriptionsOf(user).reopen(subscribe_id),
  '/NewGoodsSubscribe/delete': ({ subscribe_id }, { user }) => subscriptionsOf(user).delete(subscribe_id),
}
