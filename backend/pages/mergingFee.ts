import { maxYuanTogether } from '../catalogue/freight/objections.ts'
import { mergingFee } from '../people/orders/shipping/freight.ts'
import { maxBundleGrams } from '../people/orders/together/joining.ts'
import { article } from './parts/article.ts'

export default article('合单服务费说明', {
  '什么是合单服务费？': `把多个已入库的订单合成一个包裹寄出时，每个合单收取${mergingFee}日元，与合并的订单数量无关，随国际运费一起支付。`,
  '包含哪些服务？':
    '仓库会取出每个订单的商品，去掉卖家多余的包装，核对件数后重新装进一个纸箱。合单后的包裹通常比分开寄更轻，只需支付一次首重费用。',
  '哪些订单不能合单？': '大件商品、选择了保留原快递运输箱且不可拆箱的订单，以及正在拆单、弃件或称重的订单不能合单。',
  '有哪些限制？': `合单后商品费用、日本国内运费和手续费合计不能超过${maxYuanTogether}元人民币，包裹重量不能超过${maxBundleGrams / 1000}kg。合单后不能使用翔澜通专线PLUS。`,
  '撤销合单后会退吗？': '包裹打包完成前可以撤销合单。已支付的国际运费和合单服务费会全部退回，订单恢复到合单前的状态。',
})
