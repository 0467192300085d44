import { openActionLink } from '~/navigation/links'
import { Chip } from '~/ui/input/strips/Chip'
import { Section, SectionHeader } from '~/ui/layout/Section'
import type { SectionProps } from '../SectionProps'

export default function Keywords({ goods: { others } }: SectionProps) {
  return (
    <Section>
      <SectionHeader title={others?.rel_keywords_title || '推荐关键词'} />
      <div className="mt-12 flex flex-wrap gap-8">
        {others?.rel_keywords.map(({ id, name, action }) => (
          <Chip
            key={id + name}
            onClick={() => openActionLink(action, { scene: { kind: 'goodsDetailRecommendKeyword', value: name } })}
          >
            {name}
          </Chip>
        ))}
      </div>
    </Section>
  )
}
