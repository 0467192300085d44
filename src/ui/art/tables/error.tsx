import island from '@lobehub/fluent-emoji-3d/assets/1f3dd-fe0f.webp?inline'
import home from '@lobehub/fluent-emoji-3d/assets/1f3e1.webp'
import shop from '@lobehub/fluent-emoji-3d/assets/1f3ea.webp'
import tag from '@lobehub/fluent-emoji-3d/assets/1f3f7-fe0f.webp'
import pin from '@lobehub/fluent-emoji-3d/assets/1f4cd.webp'
import mailbox from '@lobehub/fluent-emoji-3d/assets/1f4ed.webp'
import trolley from '@lobehub/fluent-emoji-3d/assets/1f6d2.webp'
import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import heart from '@lobehub/fluent-emoji-3d/assets/1f49c.webp'
import glass from '@lobehub/fluent-emoji-3d/assets/1f50d.webp'
import van from '@lobehub/fluent-emoji-3d/assets/1f69a.webp'
import bell from '@lobehub/fluent-emoji-3d/assets/1f514.webp'
import clock from '@lobehub/fluent-emoji-3d/assets/1f570-fe0f.webp'
import monkey from '@lobehub/fluent-emoji-3d/assets/1f648.webp'
import helicopter from '@lobehub/fluent-emoji-3d/assets/1f681.webp?inline'
import card from '@lobehub/fluent-emoji-3d/assets/1faaa.webp'
import cloud from '@lobehub/fluent-emoji-3d/assets/2601-fe0f.webp'
import { type ArtTable, drawing, Emoji } from '../drawing'
import { scene } from '../scene'

const dotted = {
  fill: 'none',
  stroke: 'black',
  strokeOpacity: 0.2,
  strokeWidth: 2,
  strokeDasharray: '0 5',
  strokeLinecap: 'round',
} as const

export const error = {
  nothing: scene({
    cards: [
      [76, 72, -12],
      [164, 72, 12],
      [120, 62],
    ],
    emojis: [],
  }),
  error_apply_goods: scene({
    cards: [
      [60, 74],
      [180, 74],
      [120, 62],
    ],
    emojis: [[glass, 130, 108, 92]],
  }),
  error_empty_address: scene({
    emojis: [
      [home, 112, 92, 108],
      [pin, 184, 62, 46],
    ],
  }),
  real_names: scene({ emojis: [[card, 120, 92, 108]] }),
  error_empty_cart: scene({ cards: [[126, 46, 6]], emojis: [[trolley, 120, 92, 108]] }),
  error_empty_coupon: scene({ cards: [[126, 50, 8]], emojis: [[ticket, 116, 100, 96]] }),
  error_empty_order: scene({
    emojis: [
      [home, 30, 100, 60],
      [shop, 210, 100, 60],
      [van, 120, 100, 96],
    ],
    children: <path d="M40 124h160" {...dotted} />,
  }),
  error_empty_subscription: scene({ cards: [[160, 54, 10]], emojis: [[bell, 112, 96, 92]] }),
  favourites: scene({
    cards: [
      [76, 70, -12],
      [164, 70, 12],
      [120, 60],
    ],
    emojis: [[heart, 120, 118, 64]],
  }),
  history: scene({
    cards: [
      [84, 66, -10],
      [160, 62, 8],
    ],
    emojis: [[clock, 122, 100, 84]],
  }),
  messages: scene({
    emojis: [
      [cloud, 52, 36, 60],
      [cloud, 199, 55, 42],
      [mailbox, 120, 92, 108],
    ],
  }),
  blocked: scene({ cards: [[168, 52, 8]], emojis: [[monkey, 110, 96, 100]] }),
  gone: scene({
    emojis: [[tag, 158, 118, 60]],
    children: <rect x="73" y="43" width="94" height="94" rx="16" {...dotted} />,
  }),
  /** Both pictures are part of the code, since neither could be fetched while offline. */
  error_tip_network: scene({ emojis: [[island, 120, 90, 116]] }),
  rescue: drawing(64, 64, <Emoji src={helicopter} x={32} y={32} size={64} />),
} satisfies ArtTable
