import type { DeclaredGoods } from '~/api/shipping/choice'
import type { ExpressPayInfo, ShippingOptions } from '~/api/shipping/freight'
import type { ShippingReminder } from '~/api/shipping/reminders'
import { loadOnce } from '~/device/loadOnce'
import type { OrderArgs } from '~/features/orders/openers'
import { sheet } from '~/navigation/opener'
import { userPage, userSheet } from '~/navigation/signInGuard'
import type { Filling } from './reinforcement/Filling'

export interface LogisticsSelectionArgs extends OrderArgs {
  /** Several orders lie in it, so its packing is weighed apart. The page leaves room for that while it waits. */
  hasChildren?: boolean
  /** The order was made of so many others just now. They were looked at with this line, or its port. */
  merged?: { code?: string; count: number }
}
export const loadLogisticsSelectionPage = loadOnce(() => import('./choice/LogisticsSelectionPage'))
/** Chooses how an order travels home, and pays for it. Answers true once that is done, and the order shows. */
export const openLogisticsSelectionPage = userPage<LogisticsSelectionArgs, boolean>(loadLogisticsSelectionPage)

export interface FreightArgs {
  options: ShippingOptions
  /** What the check has said that it costs. */
  info: ExpressPayInfo
}
/** Pays the way home of an order. Answers true once it is paid, and the order shows. */
export const openLogisticsConfirmPage = userPage<FreightArgs, boolean>(() => import('./pay/LogisticsConfirmPage'))

export interface RemindersArgs {
  reminders: ShippingReminder[]
  confirmText?: string
}
/** What is to be known before a parcel leaves. Answers true once each of it is ticked and confirmed. */
export const showPreShipmentConfirmSheet = sheet<RemindersArgs, boolean>(() => import('./choice/PreShipmentConfirmSheet'))

export interface DeclaredGoodsArgs {
  /** What all goods cost, in yen. */
  total?: number
  read: () => Promise<DeclaredGoods>
}
/** What the customs are told of the goods in a parcel. */
export const showDeclaredGoodsSheet = sheet<DeclaredGoodsArgs>(() => import('./choice/DeclaredGoodsSheet'))

export interface ReinforcementArgs extends OrderArgs {
  /** The line, or its port. */
  express_type: string
  package_method?: string
  /** What is chosen now, as the sheet answers it. */
  chosen?: string
}
/** How the box is made stronger. Answers the types that are chosen, joined by commas. */
export const showReinforcementSheet = userSheet<ReinforcementArgs, string>(() => import('./reinforcement/ReinforcementSheet'))

/** What a box is filled with. Each change is kept at once. */
export const showMaterialsSheet = sheet<{ filling: Filling }>(() => import('./reinforcement/MaterialsSheet'))

/** Puts several orders into one parcel, and goes on with that. `order_sns` are ticked from the start. Answers which ones lie in it now. */
export const openMergeOrderPage = userPage<{ order_sns?: string[] }, string[]>(() => import('./merge/MergeOrderPage'))
