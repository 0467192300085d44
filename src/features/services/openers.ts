import type { ServiceValues } from '~/api/checkout/serviceKinds'
import type { ServiceGroup } from '~/api/checkout/services'
import { sheet } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'

export interface ServiceChoice extends ServiceValues {
  /** The names of the services, in HTML. */
  text?: string
  /**
   * Whether the user chose from all services, not only from the recommended ones. The sheet then opens with all of them again.
   * Missing until they have confirmed a choice.
   */
  fromAll?: boolean
}

/** Items, cart entries and orders all have these fields. */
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
   * Whether the back end may propose services, and new users first see the recommended ones. Only before the user has decided to
   * buy the item.
   */
  mayPropose?: boolean
  /** `onChange` returns whether the user can buy that many. */
  quantity?: { count: number; step: number; onChange: (count: number) => boolean }
  bundle?: boolean
  order?: { order_sn: string; order_goods_id: string }
  scene?: UserActionScene
  /** Called when the user prefers photos to a common purchase with other users. */
  onTogetherPurchaseLeft?: () => void
  /** Called before the sheet closes, which stays open unless this resolves with `true`. */
  save?: (chosen: ServiceChoice) => Promise<boolean>
}

export const showServicesSheet = sheet<ServicesRequest, ServiceChoice>(() => import('./ServicesSheet'))

export interface ServiceGroupRequest {
  group: ServiceGroup
  chosen: ServiceValues
  scene?: UserActionScene
}

export const showServiceGroupSheet = sheet<ServiceGroupRequest, ServiceValues>(() => import('./group/ServiceGroupSheet'))
