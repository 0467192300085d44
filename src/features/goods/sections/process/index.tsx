import { openActionLink } from '~/navigation/links'
import { Section, SectionHeader } from '~/ui/layout/Section'
import type { SectionProps } from '../SectionProps'
import { processOf } from './processes'

export default function Process({ goods, page: { scene } }: SectionProps) {
  const { title, steps, guide } = processOf(goods)
  return (
    <Section>
      <SectionHeader title={title} more="详细流程引导" onMore={guide ? () => openActionLink(guide, { scene }) : undefined} />
      <ol className="mt-15 flex">
        {steps.map(([picture, name]) => (
          <li key={name} className="group relative flex-1 text-center text-12">
            <i className="absolute top-20 right-1/2 w-full border-line border-t-2 border-dotted group-first:hidden" />
            <img src={picture} alt="" className="relative mx-auto mb-6 size-40 rounded-full bg-mist p-6" />
            {name}
          </li>
        ))}
      </ol>
    </Section>
  )
}
