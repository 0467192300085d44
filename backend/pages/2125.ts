import { levels } from '../catalogue/membership/levels.ts'
import { heading, paragraph } from './parts/article.ts'
import { drawing } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** How members rise. */
const levelRules: MakePage = () => ({
  title: '等级规则',
  cards: [
    { type: 'img', conf: { scale: 3.75 }, list: [{ img: drawing('banner-newcomer-slim'), action: 'vo://mall/vip_detail' }] },
    heading('怎样成为会员'),
    paragraph('第一笔订单付款后，您就是V1会员。会员不收费，也没有有效期。'),
    heading('活跃值'),
    paragraph('订单每消费20日元，得1点活跃值，签收后一天内到账。晒单通过审核，也会得到活跃值。'),
    heading('升级'),
    paragraph(levels.map(({ level, name, value }) => `V${level} ${name}：${value.toLocaleString('en')}点`).join('\n')),
    paragraph('达到要求即刻升级，当天就能使用新等级的特权。'),
    heading('保级'),
    paragraph('每年最后一天核对一次：当年的活跃值达到当前等级的要求，就继续保留；没有达到，降一级，不会一降到底。'),
    heading('每月专属券'),
    paragraph('每月1日更新，当月领取有效。升级后，新等级多出来的券当月就能领。'),
    { type: 'blank', conf: { scale: 12, bg_color: '#ffffff' }, list: [] },
  ],
})

export default levelRules
