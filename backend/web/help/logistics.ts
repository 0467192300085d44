import { embargo } from '../../catalogue/freight/embargo.ts'
import { daysText, usualLines } from '../../catalogue/freight/lines.ts'
import { maxYuanTogether } from '../../catalogue/freight/objections.ts'
import { orderListLink } from '../../catalogue/links.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { mergingFee } from '../../people/orders/shipping/freight.ts'
import { bulletList, rows, section, steps } from '../parts.ts'
import type { WebPage } from '../shell.ts'

const icons: Record<keyof typeof embargo, string> = {
  易燃易爆: '1f525',
  电池: '1f50b',
  武器: '1f5e1',
  药品: '1f48a',
  动植物: '1f422',
  其他: '1f4b5',
}
export const embargoKinds = (Object.entries(embargo) as [keyof typeof embargo, string][]).map(([name, about]) => ({
  icon: icons[name],
  name,
  about,
}))

export const logistics: WebPage = {
  title: '国际物流',
  body: [
    section(
      '合单发货，首重只付一次',
      `<p>商品入库后，在<a href="${orderListLink('inHouse')}">我的订单－已入库</a>里点“合单发货”，勾选要一起寄的订单。</p>
<small>每次收服务费${inYen(mergingFee)}。东京仓全年无休。</small>`,
    ),
    section(
      '线路和时效',
      `${rows(usualLines.map((line) => [line.name, daysText(line)]))}<small>从出库算起，遇到节假日、天气或海关查验会延误。</small>`,
    ),
    section(
      '清关',
      bulletList([
        '代理清关的线路需要先完成实名认证，请填写收件人本人的信息。',
        `个人物品以自用、合理数量为限。装有几件商品的包裹，总价超过${maxYuanTogether}元时请拆单或选择EMS。`,
        '海关要求补充材料时，我们会在消息里通知您。',
      ]),
    ),
    section(
      '违禁品列表',
      `<small>这些商品不能寄，请不要下单。误购的可以申请弃件。</small>
${steps(embargoKinds, 'steps apart')}`,
      'embargo',
    ),
  ].join(''),
}
