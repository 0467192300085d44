import { article } from './parts/article.ts'

/** What the service promises for the way through the customs, as orders list it. */
export default article('通关保障', {
  如实申报: '我们按商品的实际名称、数量和价格向海关申报，附上购买凭证。',
  代缴关税: '走代理清关的线路时，关税随国际运费一起支付，由我们向海关代缴。',
  查验全程协助: '海关开箱查验时，我们全程跟进，并在订单里更新进度。需要您补充信息时，会在消息里通知。',
  税费多退少补: '申请代理缴税凭证后，按实际税额多退少补：多付的原路退回，不足的随下次国际运费补缴。',
  禁运: '不能寄送的商品会在下单前提示。已经购买的，可以申请弃件，或联系客服。',
})
