import { post } from '../client/changes'
import { noContent } from '../client/request'
import { type CheaperType, cheaperTypes, orderCheaper } from './checkout'

type Offer = { pid: string; price_jp: string }
/** Without buying the item. */
export const askForCheaperPrice = (offer: Offer, pay_src?: string) =>
  orderCheaper(
    {
      ...offer,
      cheaper_type: cheaperTypes.ask,
      apply_goods_ask: false,
      buy_count: 1,
      user_address_id: '',
      address: {},
      use_coupon: false,
      user_note: '',
      user_note_tags: [],
      fragile_pids: [],
      is_choose_cc_filing: false,
      purchase_together: false,
    },
    pay_src,
  )

const sendMessage = post<Offer & { cheaper_type: CheaperType; apply_goods_ask: 1 }, void>('/Order/cheaper', noContent, 'message')
/** Paid from the balance. */
export const askInMessage = (offer: Offer) => sendMessage({ ...offer, cheaper_type: cheaperTypes.ask, apply_goods_ask: 1 })
