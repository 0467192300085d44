import { deliverySteps } from '../web/help/buy.ts'
import { article } from './parts/article.ts'

/** The heading to which the sheet for offers links. */
export const aboutOffers = '向卖家还价'

export default article('代购流程', {
  '从日本到您家，一共五步': deliverySteps,
  [aboutOffers]:
    '煤炉的一些商品可以还价，最低为原价的8折。只还价：卖家降价后，我们通知您，其他用户也能按新价格购买。降价立即购买：先按希望的价格付款，卖家一降价我们就买下，多付的差额退回。还价时可以付费自动留言，卖家更容易看到；留言发出后，即使卖家没有接受，这笔费用也不退。',
})
