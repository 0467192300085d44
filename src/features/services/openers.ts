import type { ServiceValues } from '~/api/checkout/serviceKinds'
import type { ServiceGroup } from '~/api/checkout/services'
import { sheet } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'

/** The services that the user has confirmed. */
export interface ServiceChoice extends ServiceValues {
  /** The names of the services, in HTML. */
  text?: string
  /**
   * Whether the user chose from all services, and not only from the recommended ones. The sheet then opens with all of them again.
   * Undefined until they have confirmed a choice.
   */
  fromAll?: boolean
}

/** The goods that the services are for. Goods, cart entries and orders all have these fields. */
interface ServicedGoods {
  pid: string
  pimg?: string
  site_id?: string
  final_price_jp?: string
  final_price_rmb?: string
  user_large_choice?: number
  /** Whether the item is bought together with those of other users, which leaves no time for photos. */
  purchase_together?: boolean
}

export interface ServicesRequest {
  goods: ServicedGoods
  chosen?: ServiceChoice
  /**
   * Whether the back end may propose services while none are chosen, and newcomers see the recommended ones first. This is for goods that
   * the user has yet to decide on: on the goods page, in the buy panel and in a bid, but not in the cart, the checkout and orders.
   */
  mayPropose?: boolean
  /** Lets the user change in the sheet how many pieces they buy. `onChange` answers whether they can buy that many. */
  quantity?: { count: number; step: number; onChange: (count: number) => boolean }
  /** Whether the item is bought or won as part of a bundle. */
  bundle?: boolean
  /** The order that the item is in, if it has been ordered already. */
  order?: { order_sn: string; order_goods_id: string }
  scene?: UserActionScene
  /** Called when the user prefers photos to having the goods bought together with those of other users. */
  onTogetherPurchaseLeft?: () => void
  /** Saves the choice before the sheet closes. The sheet stays open unless the answer is true. */
  save?: (chosen: ServiceChoice) => Promise<boolean>
}

/** Lets the user choose what the warehouse does for one item. Returns the services that they confirm. */
export const showServicesSheet = sheet<ServicesRequest, ServiceChoice>(() => import('./ServicesSheet'))

export interface ServiceGroupRequest {
  group: ServiceGroup
  chosen: ServiceValues
  scene?: UserActionScene
}

/** Lets the user choose one service of a group. */
export const showServiceGroupSheet = sheet<ServiceGroupRequest, ServiceValues>(() => import('./group/ServiceGroupSheet'))
