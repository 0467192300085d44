import { openActionLink } from '~/navigation/links'
import { Section, SectionHeader } from '~/ui/layout/Section'
import type { SectionProps } from '../SectionProps'

export default function Keywords({ goods: { others } }: SectionProps) {
  return (
    <Section>
      <SectionHeader title={others?.rel_keywords_title || '推荐关键词'} />
      <div className="mt-12 flex flex-wrap gap-8">
        {others?.rel_keywords.map(({ id, name, action }) => (
          <button
            key={id + name}
            className="relative h-32 max-w-full truncate rounded-full bg-mist px-12 text-13 before:absolute before:-inset-4 active:opacity-60"
            onClick={() => openActionLink(action, { scene: { kind: 'goodsDetailRecommendKeyword', value: name } })}
          >
            {name}
          </button>
        ))}
      </div>
    </Section>
  )
}
