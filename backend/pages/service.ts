import type { OwnPageLink } from '../../src/api/client/ownPages.ts'
import { storageText } from '../catalogue/membership/privileges.ts'
import { inYen } from '../catalogue/prices/money.ts'
import { servicesOfKind } from '../catalogue/prices/services.ts'
import { daysToComplain } from '../people/orders/warehouse/complaints.ts'
import { article } from './parts/article.ts'
import { webPageLink } from './parts/cards.ts'

const more = (page: OwnPageLink) => ({ action: webPageLink(page), action_name: '详细说明' })

const insurances = servicesOfKind('insurance_type')
  .map(({ title, price, about }) => `${title}（${inYen(price)}）：${about}`)
  .join('\n')

export default article(
  '服务说明',
  {
    代购: '您选好日本网站上的商品，我们代您下单、付款、收货。卖家缺货时全额退款。',
    竞拍: '您出价，我们代您竞拍。没有得标，款项全额退回。',
    仓储: `商品到达东京仓后免费保管${storageText}。可以选择入库检查，也可以几个订单合单发货。`,
    寄回国: '您选择物流方式并支付国际运费，我们打包、报关、寄出，全程可以查询。',
    保险: `${insurances}\n寄到家后发现破损，或者没有收到：请在送达后${daysToComplain}天内，在订单的“查看物流”里点“开箱照片”，再点“异常问题反馈”。不清楚的地方，可以联系客服。`,
    费用: '商品价格、手续费和日本运费在下单时支付，国际运费和关税在寄出前支付。',
  },
  { 代购: more('/Help/buy'), 寄回国: more('/Help/logistics'), 费用: more('/Help/price') },
)
