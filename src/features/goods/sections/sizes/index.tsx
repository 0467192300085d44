import { withLoading } from '~/ui/feedback/feedback'
import { Choice } from '~/ui/input/choices/Choice'
import { useChosenInView } from '~/ui/input/strips/useChosenInView'
import type { SectionProps } from '../sections'

export default function Sizes({ goods: { pid }, page }: SectionProps) {
  const { values, goods_list = [] } = page.translation.spuInfo ?? {}
  const [group, ...others] = values ?? []
  const strip = useChosenInView<HTMLDivElement>(pid, goods_list.length)
  if (!group || others.length) return null
  const [key, names] = group
  const variantAt = (place: number) => goods_list.find(({ options }) => Number(options.get(key)) === place)?.pid
  const shown = Number(goods_list.find((item) => item.pid === pid)?.options.get(key))
  const show = (place: number) => {
    const variant = variantAt(place)
    if (variant && variant !== pid) return withLoading(() => page.loading.switchTo(variant))
  }
  return (
    <div ref={strip} className="relative -mx-15 mt-12 flex gap-8 sideways px-15 py-2">
      {names.map((name, place) => (
        <Choice key={place} chosen={place === shown} unavailable={!variantAt(place) && '缺货'} onClick={() => show(place)}>
          {name}
        </Choice>
      ))}
    </div>
  )
}
