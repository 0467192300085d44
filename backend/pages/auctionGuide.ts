import { article } from './parts/article.ts'

/** How bidding at auctions works. */
export default article('竞拍流程', {
  出价: '写下您愿意出的最高价，并付款。我们替您一步一步加价，直到那里为止。',
  得标: '截拍时出价最高的人得标。比出价低的部分原路退回。',
  未得标: '没有得标不收任何费用，款项全额退回，您可以马上为下一件出价。',
})
