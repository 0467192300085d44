import type { DeclaredGoods } from '~/api/shipping/choice'
import type { ExpressPayInfo, ShippingOptions } from '~/api/shipping/freight'
import type { ShippingReminder } from '~/api/shipping/reminders'
import { loadOnce } from '~/device/loadOnce'
import type { OrderArgs } from '~/features/orders/openers'
import { sheet } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import type { Filling } from './reinforcement/Filling'

export interface LogisticsSelectionArgs extends OrderArgs {
  /** Whether the order has children. The skeleton then includes the weight of the packing. */
  hasChildren?: boolean
  /** The order was just merged from `count` others. `code` is the route that the user viewed then. */
  merged?: { code?: string; count: number }
}
export const loadLogisticsSelectionPage = loadOnce(() => import('./choice/LogisticsSelectionPage'))
/**
 * Lets the user choose how an order is shipped, and pay for it. Resolves with `true` once that is done, when the order's page has
 * opened.
 */
export const openLogisticsSelectionPage = userPage<LogisticsSelectionArgs, boolean>(loadLogisticsSelectionPage)

export interface FreightArgs {
  options: ShippingOptions
  /** The price, as the back end has just confirmed it. */
  info: ExpressPayInfo
}
/** Lets the user pay for shipping. Resolves with `true` once it is paid, when the order's page has opened. */
export const openLogisticsConfirmPage = userPage<FreightArgs, boolean>(() => import('./pay/LogisticsConfirmPage'))

export interface RemindersArgs {
  reminders: ShippingReminder[]
  confirmText?: string
}
/** Shows reminders before a parcel leaves. Resolves with `true` once the user has ticked and confirmed all of them. */
export const showPreShipmentConfirmSheet = sheet<RemindersArgs, boolean>(() => import('./choice/PreShipmentConfirmSheet'))

export interface DeclaredGoodsArgs {
  /** The value of all goods, in yen. */
  total?: number
  read: () => Promise<DeclaredGoods>
}
/** Shows the customs declaration of a parcel's goods. */
export const showDeclaredGoodsSheet = sheet<DeclaredGoodsArgs>(() => import('./choice/DeclaredGoodsSheet'))

export interface ReinforcementArgs extends OrderArgs {
  /** The code of the route. */
  express_type: string
  package_method?: string
  /** The types that are chosen now, joined by commas. */
  chosen?: string
}
/** Lets the user choose how the box is reinforced. Resolves with the chosen types, joined by commas. */
export const showReinforcementSheet = userSheet<ReinforcementArgs, string>(() => import('./reinforcement/ReinforcementSheet'))

/** Lets the user choose the materials that fill a box. Each change is saved at once. */
export const showMaterialsSheet = sheet<{ filling: Filling }>(() => import('./reinforcement/MaterialsSheet'))

/**
 * Lets the user merge orders into one parcel. `order_sns` are ticked from the start. Resolves with the numbers of the merged
 * orders.
 */
export const openMergeOrderPage = userPage<{ order_sns?: string[] }, string[]>(() => import('./merge/MergeOrderPage'))
