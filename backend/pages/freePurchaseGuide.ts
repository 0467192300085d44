import { article } from './parts/article.ts'

/** How to buy from shops whose goods the app doesn't list. */
export default article('悦拾购是什么', {
  能买什么: '大多数日本网店的商品。提交商品链接，审核通过后我们替您下单。',
  怎么买: '复制商品链接，回到澄岫市集，提交申请。我们会核对价格和库存，新站点通常需要5～10个工作日。',
  什么时候付款: '审核通过以后。没有通过的申请不收任何费用。',
})
