import { daysToWarehouse } from '../catalogue/freight/journey.ts'
import { storageText } from '../catalogue/membership/privileges.ts'
import { article } from './parts/article.ts'

/** The heading at which the help of the sheet for offers begins. */
export const aboutOffers = '向卖家还价'

/** How something is bought in Japan, step by step. */
export default article('代购流程', {
  '一、下单付款': '选好商品，支付商品价格和手续费。标明“免日本运费”的商品，不再另付日本国内的运费。',
  '二、代为购买': '我们用自己的账号向卖家购买。二手商品只有一件，偶尔会被别人先买走，那时款项全额退回。',
  '三、商品入库': `卖家把商品寄到东京仓，一般需要${daysToWarehouse}。选了开箱拍照的，照片会出现在订单详情里。`,
  '四、申请发货': `入库的商品可以免费存放${storageText}，等齐了再一起寄，首重只付一次。国际运费在称重后支付。`,
  '五、清关送达': '包裹经海关查验后，由国内快递送到您手上。关税随国际运费一起代缴；走EMS等邮政线路的，由收件人向海关缴纳。',
  [aboutOffers]:
    '煤炉的一些商品可以还价，最低为原价的8折。只还价：卖家降价后，我们通知您，其他用户也能按新价格购买。降价立即购买：先按希望的价格付款，卖家一降价我们就买下，多付的差额退回。还价时可以付费自动留言，卖家更容易看到；留言发出后，即使卖家没有接受，这笔费用也不退。',
})
