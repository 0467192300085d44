import { Camera, type LucideIcon, Package, ShoppingBasket, Truck, Wallet } from 'lucide-react'
import { type ArtTable, drawing } from '../drawing'

/** Ink lines on white, for coloured cards. */
const sticker = (Icon: LucideIcon) =>
  drawing(30, 30, <Icon x="2" y="2" size={26} fill="#fff" color="#191919" strokeWidth={1.6} />)

export default {
  'assets/order/wallet.png': sticker(Wallet),
  'assets/order/gift.png': sticker(Package),
  'assets/order/truck.png': sticker(Truck),
  'assets/order/hand_bill.png': sticker(Camera),
  'assets/order/order_free_buy_icon.png': sticker(ShoppingBasket),
} satisfies ArtTable
