import { levels } from '../catalogue/membership/levels.ts'
import { privilegeGroups } from '../catalogue/membership/privileges.ts'
import { maxOffersADay } from '../people/offers.ts'
import { article } from './parts/article.ts'

const privileges = privilegeGroups.map(({ title, privileges }) => [
  title,
  privileges.map(({ name, icon, worth }) => {
    const steps = Object.entries(worth).map(([level, text]) => `V${level}起${text.replace(`${name}\n`, '').replace('\n', '')}`)
    return { icon, name, about: steps.join('，') }
  }),
])

export default article(
  '等级规则',
  {
    怎样成为会员: '我们向卖家买下您的第一笔订单后，您就是V1会员。会员不收费。',
    活跃值:
      '订单每消费20日元，得1点活跃值，我们向卖家买下后到账。晒单通过审核，也会得到活跃值。达到要求即刻升级，当天就能使用新等级的特权。',
    升级: Object.fromEntries(levels.map(({ level, name, value }) => [`V${level} ${name}`, `${value.toLocaleString('en')}点`])),
    保级: '已经达到的等级不会下降。',
    每月专属券: '每月1日更新，当月领取有效。升级后，新等级多出来的券当月就能领。',
    ...Object.fromEntries(privileges),
    还价次数: `每天可以向卖家还价${maxOffersADay}次，用掉的次数24小时后恢复，与等级无关。每件商品只能还价一次。`,
  },
  // The app's sheet for offers links to this heading by its number.
  { 还价次数: { id: '13609' } },
)
