import type { DeclaredGoods } from '~/api/shipping/choice'
import type { ExpressPayInfo, ShippingOptions } from '~/api/shipping/freight'
import type { ShippingReminder } from '~/api/shipping/reminders'
import { loadOnce } from '~/device/loadOnce'
import type { OrderArgs } from '~/features/orders/openers'
import { sheet } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import type { Filling } from './reinforcement/Filling'

export interface LogisticsSelectionArgs extends OrderArgs {
  /** Whether the order has children. The page then keeps room for the weight of its packing while it is loading. */
  hasChildren?: boolean
  /** The order was made of `count` others just now. `code` is the line or port that the user looked at when they merged them. */
  merged?: { code?: string; count: number }
}
export const loadLogisticsSelectionPage = loadOnce(() => import('./choice/LogisticsSelectionPage'))
/** Lets the user choose how an order travels home, and pay for it. Returns `true` once that is done; the order's page shows then. */
export const openLogisticsSelectionPage = userPage<LogisticsSelectionArgs, boolean>(loadLogisticsSelectionPage)

export interface FreightArgs {
  options: ShippingOptions
  /** The price, as the back end has just confirmed it. */
  info: ExpressPayInfo
}
/** Lets the user pay an order's way home. Returns `true` once it is paid; the order's page shows then. */
export const openLogisticsConfirmPage = userPage<FreightArgs, boolean>(() => import('./pay/LogisticsConfirmPage'))

export interface RemindersArgs {
  reminders: ShippingReminder[]
  confirmText?: string
}
/** Shows what the user must know before a parcel leaves. Returns `true` once they have ticked and confirmed all of it. */
export const showPreShipmentConfirmSheet = sheet<RemindersArgs, boolean>(() => import('./choice/PreShipmentConfirmSheet'))

export interface DeclaredGoodsArgs {
  /** The value of all goods, in yen. */
  total?: number
  read: () => Promise<DeclaredGoods>
}
/** Shows what customs are told about the goods in a parcel. */
export const showDeclaredGoodsSheet = sheet<DeclaredGoodsArgs>(() => import('./choice/DeclaredGoodsSheet'))

export interface ReinforcementArgs extends OrderArgs {
  /** The code of the line or port. */
  express_type: string
  package_method?: string
  /** The types that are chosen now, in the same form as the sheet's answer. */
  chosen?: string
}
/** Lets the user choose how the box is reinforced. Returns the chosen types, joined by commas. */
export const showReinforcementSheet = userSheet<ReinforcementArgs, string>(() => import('./reinforcement/ReinforcementSheet'))

/** Lets the user choose the materials that fill a box. The back end keeps each change at once. */
export const showMaterialsSheet = sheet<{ filling: Filling }>(() => import('./reinforcement/MaterialsSheet'))

/**
 * Lets the user merge orders into one parcel, and choose its way home. `order_sns` are ticked from the start. Returns the numbers
 * of the orders that were merged.
 */
export const openMergeOrderPage = userPage<{ order_sns?: string[] }, string[]>(() => import('./merge/MergeOrderPage'))
