import house from '@lobehub/fluent-emoji-3d/assets/1f3e1.webp'
import tag from '@lobehub/fluent-emoji-3d/assets/1f3f7-fe0f.webp'
import pin from '@lobehub/fluent-emoji-3d/assets/1f4cd.webp'
import dish from '@lobehub/fluent-emoji-3d/assets/1f4e1.webp?inline'
import parcel from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import receipt from '@lobehub/fluent-emoji-3d/assets/1f9fe.webp'
import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import glass from '@lobehub/fluent-emoji-3d/assets/1f50d.webp'
import bell from '@lobehub/fluent-emoji-3d/assets/1f514.webp'
import sparkles from '@lobehub/fluent-emoji-3d/assets/2728.webp'
import type { ArtTable } from '../drawing'
import { scene } from '../scene'

export default {
  'assets/error/error_apply_goods.png': scene(glass, { tint: 'sky', aside: tag }),
  'assets/error/error_empty_address.png': scene(house, { tint: 'mint', aside: pin }),
  'assets/error/error_empty_cart.png': scene(bags, { tint: 'lilac', aside: sparkles }),
  'assets/error/error_empty_coupon.png': scene(ticket, { tint: 'rose', aside: sparkles }),
  'assets/error/error_empty_order.png': scene(parcel, { tint: 'butter', aside: receipt }),
  'assets/error/error_empty_subscription.png': scene(bell, { tint: 'lilac', aside: sparkles }),
  'assets/error/error_tip_network.png': scene(dish, { tint: 'sky' }),
} satisfies ArtTable
