import { daysHome, daysToBuy, daysToWarehouse } from '../../catalogue/freight/journey.ts'
import { orderListLink } from '../../catalogue/links.ts'
import { longerStorageText, usualStorageText } from '../../catalogue/membership/privileges.ts'
import { bulletList, linkRows, type Step, section, steps } from '../parts.ts'
import type { WebPage } from '../shell.ts'

const time = (text: string) => `<small>${text}</small>`

export const deliverySteps: Step[] = [
  {
    icon: '1f45b',
    link: orderListLink('pendingPay'),
    name: '下单付款',
    aside: time(`${daysToBuy * 24}小时内`),
    about: '我们向卖家下单。没有买到，全额退回。',
  },
  {
    icon: '1f6cd',
    link: orderListLink('paid'),
    name: '卖家发货',
    aside: time(daysToWarehouse),
    about: '卖家把商品寄到我们的东京仓。',
  },
  {
    icon: '1f4e6',
    link: orderListLink('inHouse'),
    name: '商品入库',
    about: `称重、拍照。几个订单可以合单寄，首重只付一次。
<p class="urgent">免费保管<strong>${usualStorageText}</strong>，${longerStorageText}。<br>到期没有申请发货的视为放弃，不退款。</p>`,
  },
  {
    icon: '2708',
    link: orderListLink('pendingReceive'),
    name: '国际运输',
    aside: time(`空运${daysHome}`),
    about: '您选线路、付运费，我们打包、报关。',
  },
  { icon: '1f3e1', link: orderListLink('pendingExhibition'), name: '送到家', about: '全程可以在订单里查看。' },
]

export const shoppingNotice: WebPage = {
  title: '购物须知',
  body: [
    section('从日本到您家，一共五步', steps(deliverySteps)),
    section(
      '下单前请留意',
      bulletList([
        '二手商品以卖家的文字和图片为准，有轻微使用痕迹不算质量问题。',
        '中文由翻译得来，尺码和型号请看日文原文。',
        '同一件商品可能被其他人先买下，这时款项原路退回。',
      ]),
    ),
    section(
      '取消和退货',
      bulletList(['我们向卖家下单之前，可以在订单详情里申请退款。', '下单之后不能取消，日本的卖家通常也不接受退货。']),
    ),
    linkRows({ 费用说明: '/Help/price', 国际物流: '/Help/logistics' }),
  ].join(''),
}
