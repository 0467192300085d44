import { ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { ChoiceList } from '~/ui/input/pickers/ChoiceList'
import { Tabs } from '~/ui/input/strips/Tabs'
import { DropDown } from '~/ui/layout/DropDown'
import type { OrderListTab } from '../openers'

const names: Record<OrderListTab, string> = {
  paid: '已支付',
  inHouse: '已入库',
  pendingReceive: '待收货',
  pendingExhibition: '待晒单',
  all: '全部订单',
  pendingPay: '待支付',
  canceled: '已取消',
  expired: '存储过期',
  refunded: '已退款',
  finished: '已完成',
}
const options = (Object.keys(names) as OrderListTab[]).map((value) => ({ value, label: names[value] }))
const asTabs = options.slice(0, 4)
const inMenu = options.slice(4)

interface OrderTabsProps {
  tab: OrderListTab
  onChange: (tab: OrderListTab) => void
}

export function OrderTabs({ tab, onChange }: OrderTabsProps) {
  const [isOpen, setIsOpen] = useState(false)
  const isInMenu = inMenu.some(({ value }) => value === tab)
  const currentName = names[isInMenu ? tab : 'all']
  const close = () => setIsOpen(false)
  const choose = (chosen: OrderListTab) => {
    close()
    onChange(chosen)
  }
  return (
    <div className="flex">
      <div className="min-w-0 flex-1 [&_[role=tab]]:px-4!">
        {/* While the menu is open, a tap on a tab only closes it. */}
        <Tabs
          options={asTabs}
          value={isInMenu ? undefined : tab}
          onChange={isOpen ? close : onChange}
          ariaLabel="状态"
          fullWidth
        />
      </div>
      <button
        className={`relative flex shrink-0 items-center gap-2 whitespace-nowrap pr-12 pl-8 text-15 ${isInMenu ? 'font-semibold' : 'text-slate'}`}
        aria-expanded={isOpen}
        aria-label={currentName === names.all ? undefined : `${names.all}：${currentName}`}
        onClick={() => setIsOpen(!isOpen)}
      >
        <span className="min-w-[4em] text-center">{currentName}</span>
        <ChevronDown size={14} className={`transition-transform ${isOpen ? 'rotate-180' : ''}`} aria-hidden />
        {isInMenu && <i className="absolute bottom-4 left-[calc(50%-16px)] h-3 w-20 rounded-full bg-current" />}
      </button>
      <DropDown isOpen={isOpen} onClose={close} ariaLabel={names.all}>
        <ChoiceList options={inMenu} value={tab} onChange={choose} ariaLabel={names.all} />
      </DropDown>
    </div>
  )
}
