import { CircleAlert } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { CheckBox } from '~/ui/input/CheckBox'
import { Section } from '~/ui/layout/Section'
import type { Merging } from './Merging'

export const Risk = observer(function Risk({ merging }: { merging: Merging }) {
  return (
    <Section className="bg-butter! px-15 pt-15 pb-9">
      {/* biome-ignore lint/a11y/noLabelWithoutControl: it holds the box */}
      <label className="block">
        <span className="flex gap-8 text-14 leading-21">
          <CircleAlert size={20} strokeWidth={1.75} className="mt-1 shrink-0" aria-hidden />
          所选订单含有易碎商品，合单后有可能在快递运输途中出现破损损失，通常各物流渠道无法进行理赔，需要自行承担损失。
        </span>
        <span data-section="risk" className="mt-6 flex min-h-40 items-center gap-8 font-medium">
          <CheckBox checked={merging.isRiskTaken} onChange={merging.acceptRisk} ariaLabel="愿意自担易碎品合单风险" />
          愿意自担易碎品合单风险，继续申请合单
        </span>
      </label>
    </Section>
  )
})
