import { CircleAlert } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { CheckBox } from '~/ui/input/CheckBox'
import { useBlink } from '~/ui/input/useBlink'
import { Section } from '~/ui/layout/Section'
import { glideIntoView } from '~/ui/list/glide'
import type { Merging } from './Merging'

/** The risk that the user must accept before he merges orders with fragile goods. It is pointed out to him if he goes on without. */
export const Risk = observer(function Risk({ merging }: { merging: Merging }) {
  const { isRiskTaken, isPointingAtRisk } = merging
  const section = useRef<HTMLElement>(null)
  const [isPointing, point] = useBlink()
  useEffect(() => {
    if (!isPointingAtRisk) return
    glideIntoView(section.current)
    point()
    merging.pointAtRisk(false)
  }, [isPointingAtRisk, point, merging])
  return (
    <Section ref={section} className="bg-butter! px-15 pt-15 pb-9">
      {/* biome-ignore lint/a11y/noLabelWithoutControl: it holds the box */}
      <label className="block">
        <span className="flex gap-8 text-14 leading-21">
          <CircleAlert size={20} strokeWidth={1.75} className="mt-1 shrink-0" aria-hidden />
          所选订单含有易碎商品，合单后有可能在快递运输途中出现破损损失，通常各物流渠道无法进行理赔，需要自行承担损失。
        </span>
        <span className={`mt-6 flex min-h-40 items-center gap-8 font-medium ${isPointing && !isRiskTaken ? 'blink' : ''}`}>
          <CheckBox checked={isRiskTaken} onChange={merging.takeRisk} name="愿意自担易碎品合单风险" />
          愿意自担易碎品合单风险，继续申请合单
        </span>
      </label>
    </Section>
  )
})
