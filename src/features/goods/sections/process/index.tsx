import { CreditCard, Gavel, House, PackageCheck, Plane, ShoppingBag, Trophy } from 'lucide-react'
import { openActionLink } from '~/navigation/links'
import { Head, Sheet } from '~/ui/layout/Sheet'
import { isAuction } from '../../rules/buying'
import type { SectionProps } from '../sections'

const home = [
  { Icon: PackageCheck, name: '到仓检查' },
  { Icon: Plane, name: '国际运输' },
  { Icon: House, name: '签收' },
]
const purchase = [{ Icon: CreditCard, name: '下单付款' }, { Icon: ShoppingBag, name: '代购下单' }, ...home]
const auction = [{ Icon: Gavel, name: '出价' }, { Icon: Trophy, name: '得标' }, ...home]

const titles: Partial<Record<string, string>> = {
  7: '澄岫优选商品购买流程',
  24: '澄岫优选商品购买流程',
  11: '澄岫中古商品购买流程',
  13: '竞拍流程',
  95: '枫林屋商品购买流程',
}
const guide = 'vo://mall/card?page_id=1600'

/** The way of the goods from the first tap to the user's door. */
export default function Process({ goods, page }: SectionProps) {
  const isBidFor = goods.site_id === '13' || (goods.site_id === '3' && isAuction(goods))
  const title = isBidFor ? '竞拍流程' : titles[goods.site_id]
  return (
    <Sheet>
      <Head
        title={title ?? '代购流程'}
        more="详细流程引导"
        onMore={title ? undefined : () => openActionLink(guide, { scene: page.scene })}
      />
      <ol className="mt-15 flex">
        {(isBidFor ? auction : purchase).map(({ Icon, name }) => (
          <li
            key={name}
            className="relative flex flex-1 flex-col items-center gap-6 whitespace-nowrap text-12 not-first:before:absolute not-first:before:top-20 not-first:before:right-1/2 not-first:before:w-full not-first:before:border-line not-first:before:border-t"
          >
            <span className="relative grid size-40 place-items-center rounded-full bg-mist">
              <Icon size={18} strokeWidth={1.75} aria-hidden />
            </span>
            {name}
          </li>
        ))}
      </ol>
    </Sheet>
  )
}
