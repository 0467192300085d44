import { article } from './parts/article.ts'

/** Auctions won from one seller can be sent to the warehouse together. */
export default article('同捆发货说明', {
  什么是同捆: '把从同一位卖家拍下的几件商品装进一个包裹，寄到东京仓，只需付一次日本国内运费。',
  怎样申请: '出价时打开“申请同捆”。得标后的48小时内，从已得标列表向卖家发起同捆交易。',
  卖家通过之后: '所有可同捆的商品合并为一个订单。日本国内运费只收其中最高的一笔，其余的退还给您。',
  请注意: '同捆发起后不能撤销，也不能再拆单。',
})
