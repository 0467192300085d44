import { jsonToId, jsonToObject, jsonToString, record } from '../../../src/api/client/read.ts'
import * as api from '../../../src/api/lists/subscriptions.ts'
import { priceNow } from '../../catalogue/auctions.ts'
import { findEntry } from '../../catalogue/lists.ts'
import { timeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, type JsonOf, parseList, parseObject, type ResponseOf } from '../../endpoint.ts'
import { type FoundGoods, subscriptionsOf } from '../../people/lists/subscriptions.ts'
import { createSearchWatch, createSellerWatch } from '../../people/lists/watches.ts'

const ranks: Record<api.FoundOrdering, (found: FoundGoods) => number> = {
  distribute_at: ({ at }) => at,
  create_at: ({ goods }) => goods.listedAt,
  price_jp: ({ goods }) => priceNow(goods),
}

function sorted(found: FoundGoods[], sort?: string, direction = 'asc') {
  const rank = findEntry(ranks, sort)
  const sign = direction === 'desc' ? -1 : 1
  return rank ? found.toSorted((a, b) => sign * (rank(a) - rank(b))) : found
}

const subscriptionFields = record({ site_id: jsonToString, seller_id: jsonToId, params: jsonToString })

export const subscriptions: Endpoints = {
  '/NewGoodsSubscribe/getSubscribeList': (_, { user }): ResponseOf<typeof api.newGoodsSubscribeGetSubscribeList> =>
    subscriptionsOf(user).all.map(
      ({ id, watch, isStopped, total }): JsonOf<api.Subscription> => ({
        id,
        site_id: watch.siteId,
        seller_id: watch.seller?.id ?? '0',
        seller_name: watch.seller?.nameZh ?? '',
        status: isStopped ? api.subscriptionStatus.stopped : api.subscriptionStatus.running,
        total,
        params: watch.params,
      }),
    ),
  '/NewGoodsSubscribe/getSubscribeDetail': (
    fields: FieldsOf<typeof api.newGoodsSubscribeGetSubscribeDetail>,
    { user },
  ): ResponseOf<typeof api.newGoodsSubscribeGetSubscribeDetail> =>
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
    const { site_id, seller_id, params } = subscriptionFields(json)
    const { get, post } = parseObject(params)
    subscriptionsOf(user).add(
      seller_id ? createSellerWatch(seller_id, api.watchedSeller(get)) : createSearchWatch(site_id, api.watchedSearch(post)),
    )
  },
  '/NewGoodsSubscribe/markAsRead': (_, { user, json }) =>
    subscriptionsOf(user).markSeen(parseList(jsonToString(jsonToObject(json)?.detail_ids)).map(String)),
  '/NewGoodsSubscribe/stop': ({ subscribe_id }: FieldsOf<typeof api.newGoodsSubscribeStop>, { user }) =>
    subscriptionsOf(user).stop(subscribe_id),
  '/NewGoodsSubscribe/reopen': ({ subscribe_id }: FieldsOf<typeof api.newGoodsSubscribeReopen>, { user }) =>
    subscriptionsOf(user).reopen(subscribe_id),
  '/NewGoodsSubscribe/delete': ({ subscribe_id }: FieldsOf<typeof api.newGoodsSubscribeDelete>, { user }) =>
    subscriptionsOf(user).delete(subscribe_id),
}
