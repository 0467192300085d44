import { embargoKinds } from '../web/help/logistics.ts'
import { article } from './parts/article.ts'

export default article('禁止代购违禁物品通知与明细', {
  通知: '下面这些商品不能国际运输，或不能入境，请不要下单。已经买下的违禁品会留在仓库，可以申请弃件，商品款不退。',
  明细: embargoKinds,
})
