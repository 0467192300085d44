import { dutyFreeBelow } from '../catalogue/freight/tax.ts'
import { article } from './parts/article.ts'

export default article('通关方式', {
  如实申报: '我们按商品的实际名称、数量和价格向海关申报，附上购买凭证。',
  个人物品: `包裹以个人物品进境，税率按海关公布的税率表计算，应缴税额低于${dutyFreeBelow}元人民币时免征。`,
  一人一证: '每个包裹对应一位收件人。海关要求核对身份时，我们会通知您补充信息。',
})
