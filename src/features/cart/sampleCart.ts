import { cartList } from '~/api/checkout/cart'
import { sampleLine } from '~/ui/state/samples'

export const sampleCart = cartList({
  list: ['1', '2', '3', '4'].map((id) => ({
    info: { shop_name: '一家店铺' },
    list: [
      {
        ...sampleLine,
        id,
        goods: { ...sampleLine, final_price_jp: '12800', final_price_rmb: '617', settle_service_fee_jp: '200', tags: ['全新'] },
      },
    ],
  })),
  detail: { pay_amount: '617', pay_amount_jp: '12800', exchange_rate: '0.0482' },
})
