import { publishing, retryIfLost, unlessDone } from '../client/changes'
import {
  jsonToBool,
  jsonToFlag,
  jsonToId,
  jsonToInt,
  jsonToObject,
  jsonToString,
  jsonToStringList,
  listOf,
  oneOf,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'
import { get, type NoParams, noContent, postQuietly, requestSettings, sendApiRequest } from '../client/request'

export const watchedSeller = record({
  seller_id: jsonToId,
  /** Whether sold-out items count, too. */
  status: jsonToFlag,
})

export const watchedSearch = record({
  query: jsonToString,
  siteIds: jsonToStringList,
  sort: jsonToString,
  /** The filters of the search, named in brackets as in requests: `filter[price]`. */
  filter: (json: unknown) => jsonToObject(json) ?? {},
  original: jsonToBool,
  translate: jsonToBool,
})

export const subscriptionStatus = { running: 1, stopped: 2 } as const

const subscriptionAsSent = record({
  id: jsonToId,
  /** Empty if the subscription is for a search. */
  seller_id: jsonToId,
  seller_name: jsonToString,
  site_id: jsonToString,
  status: oneOf(subscriptionStatus, subscriptionStatus.running),
  /** Number of items checked so far. */
  total: jsonToInt,
  params: orNone(record({ get: orNone(watchedSeller), post: orNone(watchedSearch) })),
})
export type Subscription = RecordOf<typeof subscriptionAsSent>

/** If a subscription doesn't name its seller, its `params` do. */
export const subscription: Reader<Subscription> = (json) => {
  const subscription = subscriptionAsSent(json)
  return { ...subscription, seller_id: subscription.seller_id || (subscription.params?.get?.seller_id ?? '') }
}

const subscribedGoods = record({
  id: jsonToId,
  pid: jsonToString,
  pname: jsonToString,
  pimg: jsonToString,
  price_jp: jsonToInt,
  site_id: jsonToString,
  /** When the back end found the item. */
  distribute_at: jsonToString,
})
export type SubscribedGoods = RecordOf<typeof subscribedGoods>

export const newGoodsSubscribeGetSubscribeList = get<NoParams, Subscription[]>(
  '/NewGoodsSubscribe/getSubscribeList',
  listOf(subscription),
)

export type FoundOrdering = 'distribute_at' | 'create_at' | 'price_jp'

type NewGoodsParams = {
  sort: FoundOrdering | ''
  direction: 'asc' | 'desc'
  is_read: 0 | 1
}
/** Items that the user's subscriptions have found in the last 30 days. */
export const newGoodsSubscribeGetSubscribeDetail = get<NewGoodsParams, SubscribedGoods[]>(
  '/NewGoodsSubscribe/getSubscribeDetail',
  listOf(subscribedGoods),
)

const postJson = async (path: string, data: object) => void (await sendApiRequest(path, { method: 'POST', data }))

/** Without ids, marks all of them. */
export const newGoodsSubscribeMarkAsRead = (ids: string[] = []) =>
  postJson('/NewGoodsSubscribe/markAsRead', { detail_ids: JSON.stringify(ids) })

const subscribe = (about: object, params: object) =>
  postJson('/NewGoodsSubscribe/subscribe', { ...about, params: JSON.stringify(params) })

interface SellerToWatch {
  siteId: string
  sellerId: string
  withSoldOut: boolean
}
export const newGoodsSubscribeSubscribeSeller = ({ siteId, sellerId, withSoldOut }: SellerToWatch) =>
  subscribe({ site_id: Number(siteId), seller_id: sellerId }, { get: { status: Number(withSoldOut), seller_id: sellerId } })

interface SearchToWatch {
  siteId: string
  query: string
  sort: string
  filter: Record<string, string | number>
  original: boolean
  translate: boolean
}
const ofThisPhone = ['devid', 'android_id', 'user_key', 'devtoken', 'idfa', 'asa']

/**
 * Subscribes to a search, which the back end then repeats with the same parameters. Leaves out those that identify the phone,
 * since the back end keeps the others for long.
 */
export function newGoodsSubscribeSubscribeSearch({ siteId, query, sort, filter, original, translate }: SearchToWatch) {
  const site = Number(siteId)
  const common = Object.entries(requestSettings.commonParams()).filter(([name]) => !ofThisPhone.includes(name))
  const post = { siteIds: [site], query, sort, filter, original, translate, version: 3 }
  return subscribe({ site_id: site, seller_id: 0, shop_id: '0' }, { get: Object.fromEntries(common), post })
}

type OneSubscription = { subscribe_id: string }
const sends = (path: string) => postQuietly<OneSubscription, void>(path, noContent)
const changes = (send: (params: OneSubscription) => Promise<void>) =>
  publishing('subscribeDetailList', retryIfLost(send), ({ subscribe_id }) => [subscribe_id])
export const newGoodsSubscribeStop = changes(sends('/NewGoodsSubscribe/stop'))
export const newGoodsSubscribeReopen = changes(sends('/NewGoodsSubscribe/reopen'))
/** Refusal: the subscription has already been deleted, by another window or by a request whose response was lost. */
export const noSuchSubscription = 4843
const remove = sends('/NewGoodsSubscribe/delete')
export const newGoodsSubscribeDelete = changes((params) => remove(params).catch(unlessDone(noSuchSubscription)))

/** Number of subscriptions that the user's level allows. `userVipGetUserPrivilege` returns it for 7. */
export const subscriptionQuota: Reader<{ cnt: number; user_vip_level: number }> = record({
  cnt: jsonToInt,
  user_vip_level: jsonToInt,
})
