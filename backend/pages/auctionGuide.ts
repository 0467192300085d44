import { article } from './parts/article.ts'

/** How bidding at auctions works. */
export default article('竞拍流程', {
  出价: '写下您愿意出的最高价，并付款。我们按加价单位替您出价，最高不超过您写下的价格。',
  得标: '截拍时出价最高的人得标。成交价低于您的出价时，差额原路退回。',
  未得标: '没有得标不收任何费用，款项全额退回，您可以马上为下一件出价。',
})
