import { withLoading } from '~/ui/feedback/feedback'
import { Choice } from '~/ui/input/choices/Choice'
import { useScrollToChosen } from '~/ui/input/strips/useScrollToChosen'
import type { SectionProps } from '../SectionProps'

export default function Sizes({ goods: { pid }, page }: SectionProps) {
  const { values, goods_list = [] } = page.translation.spuInfo ?? {}
  const [group, ...others] = values ?? []
  const strip = useScrollToChosen<HTMLDivElement>(pid, goods_list.length)
  if (!group || others.length) return null
  const [key, names] = group
  const variantAt = (index: number) => goods_list.find(({ options }) => Number(options.get(key)) === index)?.pid
  const chosenIndex = Number(goods_list.find((item) => item.pid === pid)?.options.get(key))
  const show = (index: number) => {
    const variant = variantAt(index)
    if (variant && variant !== pid) return withLoading(() => page.loading.switchTo(variant))
  }
  return (
    <div ref={strip} className="relative -mx-15 mt-12 flex gap-8 sideways px-15 py-2">
      {names.map((name, index) => (
        <Choice key={index} chosen={index === chosenIndex} unavailable={!variantAt(index) && '缺货'} onClick={() => show(index)}>
          {name}
        </Choice>
      ))}
    </div>
  )
}
