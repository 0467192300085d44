import type { DeclaredGoods } from '~/api/shipping/choice'
import type { ExpressPayInfo, ShippingOptions } from '~/api/shipping/freight'
import type { ShippingReminder } from '~/api/shipping/reminders'
import type { OrderArgs } from '~/features/orders/openers'
import { sheet } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import type { Filling } from './reinforcement/Filling'

export interface LogisticsSelectionArgs extends OrderArgs {
  /** The skeleton then includes the weight of the packing. */
  hasChildren?: boolean
  /** The order was just merged from `count` others. `code` is the route that the user viewed then. */
  merged?: { code?: string; count: number }
}
/**
 * Lets the user choose how an order is shipped, and pay for it. Resolves with `true` once that is done, when the order's page has
 * opened.
 */
export const openLogisticsSelectionPage = userPage<LogisticsSelectionArgs, boolean>(
  () => import('./choice/LogisticsSelectionPage'),
)

export interface FreightArgs {
  options: ShippingOptions
  /** As the back end has just confirmed it. */
  info: ExpressPayInfo
}
/** Resolves with `true` once shipping is paid, when the order's page has opened. */
export const openLogisticsConfirmPage = userPage<FreightArgs, boolean>(() => import('./pay/LogisticsConfirmPage'))

export interface RemindersArgs {
  reminders: ShippingReminder[]
  confirmText?: string
}
export const showPreShipmentConfirmSheet = sheet<RemindersArgs, boolean>(() => import('./choice/PreShipmentConfirmSheet'))

export interface DeclaredGoodsArgs {
  /** The value of all goods, in yen. */
  total?: number
  read: () => Promise<DeclaredGoods>
}
export const showDeclaredGoodsSheet = sheet<DeclaredGoodsArgs>(() => import('./choice/DeclaredGoodsSheet'))

export interface ReinforcementArgs extends OrderArgs {
  /** The code of the route. */
  express_type: string
  package_method?: string
  /** The types that are chosen now, joined by commas. */
  chosen?: string
}
/** Resolves with the chosen types, joined by commas. */
export const showReinforcementSheet = userSheet<ReinforcementArgs, string>(() => import('./reinforcement/ReinforcementSheet'))

/** Each change is saved at once. */
export const showMaterialsSheet = sheet<{ filling: Filling }>(() => import('./reinforcement/MaterialsSheet'))

/** `order_sns` are ticked from the start. Resolves with the numbers of the merged orders. */
export const openMergeOrderPage = userPage<{ order_sns?: string[] }, string[]>(() => import('./merge/MergeOrderPage'))
