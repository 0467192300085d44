import { iconImage, linkRows, section } from '../parts.ts'
import type { WebPage } from '../shell.ts'

const tiles = [
  ['购物须知', '五步买到手', '1f4d6', '/Help/buy'],
  ['费用说明', '分两次付', '1f9fe', '/Help/price'],
  ['费用计算器', '估一估', '1f9ee', '/Tools/calculator'],
  ['国际物流', '线路和时效', '2708', '/Help/logistics'],
].map(([name, about, icon = '', link]) => `<a href="${link}"><span>${name}<small>${about}</small></span>${iconImage(icon)}</a>`)

export const helpIndex: WebPage = {
  title: '帮助中心',
  body: [
    section('从下单到收货', `<div class="tiles">${tiles.join('')}</div>`),
    linkRows({
      违禁品列表: '/Help/logistics#embargo',
      积分规则: '/Help/score',
      用户服务协议: '/Help/serviceprotocol',
      隐私政策: '/Help/privacypolicy',
    }),
    linkRows({ 联系在线客服: 'vo://mall/customer_service' }),
  ].join(''),
}
