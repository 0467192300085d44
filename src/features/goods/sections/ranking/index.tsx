import { Art } from '~/ui/art/Art'
import { Section } from '~/ui/layout/Section'
import type { SectionProps } from '../sections'

/** How well the goods sells on Amazon. */
export default function Ranking({ goods: { top } }: SectionProps) {
  return (
    <Section className="flex items-center justify-between gap-15 p-15">
      <div className="shrink-0">
        <h2 className="font-medium text-14">日亚畅销排行榜</h2>
        <Art name="assets/site/title_bar_amazonjp.png" className="-ml-3 mt-3 h-14 w-auto" label="日本亚马逊" />
      </div>
      <p className="line-clamp-2 text-right font-semibold text-15">
        {top?.name} No.{top?.seq}
      </p>
    </Section>
  )
}
