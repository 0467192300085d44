import { drawing } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** Stands among the entries of the user's own tab. */
const mineAdvert: MakePage = () => ({
  title: '我的',
  cards: [
    {
      type: 'image_n',
      conf: { version: 'v3', padding_left: 30, padding_right: 30, padding_top: 16, padding_bottom: 0 },
      list: [
        {
          img: drawing('banner-shipping-slim'),
          height: '184.5',
          item_scale: '3.74',
          item_radius: '23',
          action: 'vo://mall/order_list?stat=30',
        },
      ],
    },
  ],
})

export default mineAdvert
