import { publishingToOtherWindows } from '../client/changes'
import {
  jsonToBool,
  jsonToDouble,
  jsonToFlag,
  jsonToId,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  requiredOrEmpty,
} from '../client/read'
import { get, type NoParams, noContent, type Params, postQuietly } from '../client/request'
import { imageAds } from '../content/imageAds'
import { goodsListItemFields } from '../lists/goodsListItem'
import { goodsServices } from '../orders/orderGoods'
import { eachKind, type ServiceValues, serviceOptions } from './serviceKinds'

const cartGoods = record({
  /** Number of the cart's entry, used by all operations of the cart. */
  id: jsonToId,
  pname: jsonToString,
  buy_count: jsonToInt,
  selected: jsonToFlag,
  ...eachKind(() => jsonToInt),
  /** Change of the price since the item was added, in yuan. Below 0 if it is cheaper now. */
  save_price: jsonToDouble,
  invalid_reason: jsonToString,
  /** The page or list where the user found the item, for statistics. */
  pay_src: jsonToString,
  goods: record({
    ...goodsListItemFields,
    settle_service_fee_jp: jsonToString,
    settle_service_fee_rmb: jsonToString,
    presale_time: jsonToString,
    /** Whether the item can be bought together with those of other users, which saves freight. */
    purchase_together: jsonToBool,
    user_large_choice: jsonToIntOrNone,
    /** `per_add_count`: the item is sold only in multiples of this number. */
    others: record({ per_add_count: (json) => jsonToInt(json) || 1 }),
  }),
  value_add_service: goodsServices,
})
export type CartGoods = RecordOf<typeof cartGoods>

const goodsActionTip = record({
  text: jsonToString,
  dialog_title: jsonToString,
  dialog_content: jsonToString,
})

const cartShop = record({
  info: record({
    site_id: jsonToString,
    /** The name of the site. */
    name: jsonToString,
    shop_name: jsonToString,
    valid_time: jsonToString,
    free_shipping_tag: goodsActionTip,
    free_shipping_desc: jsonToString,
    free_shipping_tip: jsonToString,
  }),
  list: listOf(cartGoods),
})
export type CartShop = RecordOf<typeof cartShop>

/** Price of the ticked items, in yen unless noted. */
export const payAmountDetail = record({
  /** The total to pay, in yuan. */
  pay_amount: jsonToString,
  pay_amount_jp: jsonToString,
  service_fee_jp: jsonToString,
  discount_fee_jp: jsonToString,
  coupon_service_fee_jp: jsonToString,
  exchange_rate: jsonToString,
  pre_tax_price_jp: jsonToString,
  shipping_fee_jp: jsonToString,
  trafficker_fee_jp: jsonToString,
  picture_fee_jp: jsonToString,
  together_show: jsonToFlag,
  together_detail: record({ together_diff_fee_jp: jsonToInt }),
})
export type PayAmountDetail = RecordOf<typeof payAmountDetail>

/** A shop whose ticked items cost too much together for one parcel. */
const crowdedShop = record({
  site_id: jsonToString,
  shop_name: jsonToString,
  /** Total of the shop's ticked items, in yuan. */
  shop_price_sum: jsonToString,
})
export type CrowdedShop = RecordOf<typeof crowdedShop>

export const cartList = record({
  list: listOf(cartShop),
  invalid_list: orEmpty(listOf(cartGoods)),
  detail: orNone(payAmountDetail),
  chunk_order_list: orEmpty(listOf(crowdedShop)),
  top_ad: orEmpty(imageAds),
})
export type CartList = RecordOf<typeof cartList>

export const cartGetList = get<{ purchase_together: '0' | '1' }, CartList>('/Cart/getList', requiredOrEmpty(cartList))

const changesCart = <RequestParams extends Params>(path: string) =>
  publishingToOtherWindows('cart', postQuietly<RequestParams, void>(path, noContent))

export interface AddedGoods {
  pid: string
  site_id: string
  origin_pid: string
  count: number
  /** The chosen variant, as the back end describes it. */
  options?: object
  services?: ServiceValues
}
type SentGoods = Omit<AddedGoods, 'count' | 'options' | 'services'> & {
  buy_count: number
  user_options?: object
  vas_options?: object
}
export const cartRefusals = { isFull: 8030, needsReading: 4015 }
/** The messages of `cartRefusals` are shown in a dialog, since they are too long for a toast. */
const userAddCart = changesCart<SentGoods>('/Cart/userAddCart')
export const cartUserAddCart = ({ count, options, services, ...goods }: AddedGoods, pay_src?: string) =>
  userAddCart(
    {
      ...goods,
      buy_count: count,
      ...(options && { user_options: options }),
      ...(services && { vas_options: serviceOptions(services) }),
    },
    pay_src ? { pay_src } : undefined,
  )

const idList = (ids: string[]) => `[${ids.join()}]`
const userDelByIds = changesCart<{ ids: string }>('/Cart/userDelByIds')
export const cartUserDelByIds = (ids: string[]) => userDelByIds({ ids: idList(ids) })
const batchOperation = changesCart<{ ids: string; selected: boolean }>('/Cart/batchOperation')
export const cartBatchOperation = (ids: string[], selected: boolean) => batchOperation({ ids: idList(ids), selected })
/** `buy_count`: how many steps up or down, each of `per_add_count` pieces. */
export const cartModifyBuyCountById = changesCart<{ id: string; type: 'incr' | 'decr'; buy_count: number }>(
  '/Cart/modifyBuyCountById',
)
/** Starts to reload prices and stock from the sites, which takes some minutes. */
export const cartRefreshCart = get<NoParams, void>('/Cart/refreshCart', noContent)
const choosePicType = changesCart<{ id: string; pic_type: 0 }>('/Cart/choosePicType')
export const cartChoosePicType = (ids: string[]) => choosePicType({ id: ids.join(), pic_type: 0 })
const attachValueAddService = changesCart<{ id: string; vas_options: object }>('/Cart/attachValueAddService')
export const cartAttachValueAddService = (id: string, services: ServiceValues) =>
  attachValueAddService({ id, vas_options: serviceOptions(services) })
/** Leaves the items' authentication unchanged. */
const batchAttachValueAddService = changesCart<{ attach_list: { id: string; vas_options: object }[] }>(
  '/Cart/batchAttachValueAddService',
)
export const cartBatchAttachValueAddService = (attached: { id: string; services: ServiceValues }[]) =>
  batchAttachValueAddService({
    attach_list: attached.map(({ id, services: { pic_type, packaging_type, insurance_type } }) => ({
      id,
      vas_options: { pic_type, packaging_type, insurance_type },
    })),
  })

export type { attachValueAddService, batchAttachValueAddService, batchOperation, choosePicType, userAddCart, userDelByIds }
