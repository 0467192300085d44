import { messageKinds } from '../../../src/api/account/messages.ts'
import { cardPages } from '../../../src/api/content/cardPages.ts'
import { orderListLink } from '../../catalogue/links.ts'
import { ago } from '../../catalogue/time.ts'
import { type Message, messagePictureUrl } from './message.ts'

export const welcome = (joinedAt: number): Message => ({
  kind: messageKinds.announcement,
  title: '欢迎来到澄岫市集',
  img: messagePictureUrl('1f44b-studio'),
  content: `<p>从今天起，日本的好物都能寄到您家。</p>
<p>第一次购买，照着这几步就好：</p>
<ol><li>粘贴商品链接，或者直接搜索想要的东西</li><li>付款后由我们向卖家下单，商品先到东京仓</li><li>到齐了一起寄，首重只付一次</li></ol>
<p>新人礼券在<a href="vo://mall/card?page_id=newcomer">新人见面礼</a>里等您领取，领取后30天内有效。不明白的地方，随时<a href="vo://mall/customer_service">问客服</a>。</p>`,
  at: joinedAt,
})

export const announcements = (): Message[] => [
  {
    kind: messageKinds.announcement,
    title: '几个订单一起寄，怎样更省',
    img: messagePictureUrl('2708-studio'),
    content: `<p>几件小东西装进一个包裹，首重只付一次。税金按整个包裹计算，所以贵一些的商品分开寄可能更省。</p>
<p>在已入库的订单里选“合单发货”，提交前就能看到每条线路的费用，以及分开寄需要多少。</p>
<p><a href="${orderListLink('inHouse')}">查看可以寄出的商品</a></p>`,
    at: ago(0, 95),
  },
  {
    kind: messageKinds.announcement,
    title: '会员等级规则有更新',
    img: messagePictureUrl('1f451-studio'),
    content: '晒单通过审核后，也能得到活跃值。',
    action: `vo://mall/card?page_id=${cardPages.levelRules}`,
    at: ago(2, 40),
  },
  {
    kind: messageKinds.announcement,
    title: '东京仓入库时间说明',
    img: messagePictureUrl('1f3ed-studio'),
    content: `<p>近期入库包裹较多，从签收到上架约需1～2天。</p>
<p>周末照常收货、上架。</p>
<p>免费保管期从上架当天算起。</p>`,
    at: ago(9, 200),
  },
  {
    kind: messageKinds.announcement,
    title: '谨防冒充客服的诈骗电话',
    img: messagePictureUrl('1f6e1-studio'),
    content: `<p>澄岫市集不会打电话索要验证码，也不会让您转账“解冻”订单。</p>
<p>遇到这样的来电请直接挂断，并在应用里<a href="vo://mall/customer_service">联系客服</a>核实。</p>`,
    at: ago(26, 310),
  },
]
