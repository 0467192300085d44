import { Camera, type LucideIcon, Package, ShoppingBasket, Truck, Wallet } from 'lucide-react'
import { type ArtTable, drawing } from '../drawing'

const sticker = (Icon: LucideIcon, shape: string) =>
  drawing(
    30,
    30,
    <>
      <path d={shape} fill="#fff" transform="translate(2 2) scale(1.083)" />
      <Icon x="2" y="2" size={26} color="#191919" strokeWidth={1.6} />
    </>,
  )

export default {
  'assets/order/wallet.png': sticker(Wallet, 'M3 5a2 2 0 0 1 2-2h14v4h1a1 1 0 0 1 1 1v12a1 1 0 0 1-1 1H5a2 2 0 0 1-2-2z'),
  'assets/order/gift.png': sticker(Package, 'm12 2.5 8.5 4.800v9.400L12 21.500l-8.5-4.800V7.300z'),
  'assets/order/truck.png': sticker(Truck, 'M2 6a2 2 0 0 1 2-2h8a2 2 0 0 1 2 2v2h4l4 5v5H2z'),
  'assets/order/hand_bill.png': sticker(
    Camera,
    'M2 8a2 2 0 0 1 2-2h3l2-2h6l2 2h3a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2z',
  ),
  'assets/order/order_free_buy_icon.png': sticker(ShoppingBasket, 'M3.5 11h17l-1.6 7.500a2 2 0 0 1-2 1.500H7a2 2 0 0 1-2-1.500z'),
} satisfies ArtTable
