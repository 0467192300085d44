import { article } from './parts/article.ts'

/** How to buy from shops that the app doesn't show. */
export default article('悦拾购是什么', {
  能买什么: '日本任何网店里的商品。只要有商品页面的链接，我们就替您下单。',
  怎么买: '复制商品链接，回到澄岫市集，提交申请。我们会在一个工作日内核对价格和库存。',
  什么时候付款: '审核通过以后。没有通过的申请不收任何费用。',
})
