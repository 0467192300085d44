import { Art } from '~/ui/art/Art'
import { Section } from '~/ui/layout/Section'
import type { SectionProps } from '../SectionProps'

export default function Ranking({ goods: { top } }: SectionProps) {
  return (
    <Section className="flex items-center justify-between gap-15 p-15">
      <div className="shrink-0">
        <h2 className="font-medium text-14">日亚畅销排行榜</h2>
        <Art name="title_bar_amazonjp" className="-ml-3 mt-3 h-14 w-auto" label="日本亚马逊" />
      </div>
      <p className="flex min-w-0 items-end gap-4 font-semibold text-15">
        <span className="line-clamp-2">{top?.name}</span> <span className="shrink-0">No.{top?.seq}</span>
      </p>
    </Section>
  )
}
