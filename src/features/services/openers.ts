import type { ServiceValues } from '~/api/checkout/serviceKinds'
import type { ServiceGroup } from '~/api/checkout/services'
import { sheet } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'

/** What the user confirmed. */
export interface ServiceChoice extends ServiceValues {
  /** Names the services, in HTML. */
  text?: string
  /** Whether it was made in the whole list, which then opens again. Nothing before the user has confirmed a choice. */
  fromAll?: boolean
}

/** The goods that the services are for, as goods, cart entries and orders tell of it. */
interface ServicedGoods {
  pid: string
  pimg?: string
  site_id?: string
  final_price_jp?: string
  final_price_rmb?: string
  user_large_choice?: number
  /** The goods is bought together with those of other users, which leaves no time for photos. */
  purchase_together?: boolean
}

export interface ServicesRequest {
  goods: ServicedGoods
  chosen?: ServiceChoice
  /**
   * For goods that the user only thinks of buying, on their page, in the buy panel or a bid: while nothing is chosen the market may
   * propose services, and newcomers see the recommended ones first. Left out where a choice is kept already: in the cart, the
   * checkout and orders.
   */
  mayPropose?: boolean
  /** Shows how many pieces are bought, to be changed here too. `onChange` answers whether that many are possible. */
  quantity?: { count: number; step: number; onChange: (count: number) => boolean }
  /** The goods is bought or won as part of a bundle. */
  bundle?: boolean
  /** The goods lies in an order that exists. */
  order?: { order_sn: string; order_goods_id: string }
  scene?: UserActionScene
  /** The user rather has photos than goods bought together with others'. */
  onTogetherPurchaseLeft?: () => void
  /** Keeps the choice before the sheet closes. The sheet stays open unless it answers true. */
  save?: (chosen: ServiceChoice) => Promise<boolean>
}

/** Lets the user choose what the warehouse does for one goods. Answers the choice once it is confirmed. */
export const showServicesSheet = sheet<ServicesRequest, ServiceChoice>(() => import('./ServicesSheet'))

export interface ServiceGroupRequest {
  group: ServiceGroup
  chosen: ServiceValues
  scene?: UserActionScene
}

/** The services of one group, opened from the sheet of all. */
export const showServiceGroupSheet = sheet<ServiceGroupRequest, ServiceValues>(() => import('./group/ServiceGroupSheet'))
