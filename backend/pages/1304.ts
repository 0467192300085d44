import { drawing } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** Stands on every order, between its goods and what was paid for them. */
const onOrders: MakePage = () => ({
  title: '订单',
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

export default onOrders
