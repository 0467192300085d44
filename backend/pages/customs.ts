import { maxParcelYuan } from '../catalogue/freight/objections.ts'
import { dutyFreeBelow } from '../catalogue/freight/tax.ts'
import { article } from './parts/article.ts'

const chapters = {
  如实申报: '我们按商品的实际名称、数量和价格向海关申报，附上购买凭证。每个包裹对应一位收件人。',
  代缴关税: `税率按海关公布的税率表计算，低于${dutyFreeBelow}元人民币时免征。走代理清关的线路时，关税随国际运费一起支付，由我们代缴。商品总价不超过${maxParcelYuan}元人民币的包裹，可以走税率更低的专线。`,
  税费多退少补: '在订单详情里申请“代理缴税凭证”，可以看到海关税单，并按实际税额结算：多付的原路退回，不足的随下次国际运费补缴。',
  查验全程协助: '海关开箱查验时，我们全程跟进，并在订单里更新进度。需要您补充信息时，会在消息里通知。',
}

export default article('阳光通关', chapters)

/** A page with some of the chapters, for a tab of its own. */
export const customsArticle = (title: string, ...names: (keyof typeof chapters)[]) =>
  article(title, Object.fromEntries(names.map((name) => [name, chapters[name]])))
