import { siteIds } from '~/api/sellers/siteIds'
import { FactGrid, GridFact } from '~/ui/layout/facts/FactGrid'
import { Section } from '~/ui/layout/Section'
import { MarkedText } from '~/ui/text/html/MarkedText'
import { showBidIncrementCard } from '../../openers'
import type { SectionProps } from '../SectionProps'

/** Short texts or facts about the item from its site. Their translation appears word by word. */
export default function BaseInfo({ goods, page: { translation } }: SectionProps) {
  const { isShown, ai } = translation
  const translated = ai?.baseInfo.size ? ai.baseInfo : [ai?.baseInfoText]
  const texts = isShown ? translated : (goods.ext_info?.base_info ?? [])
  if (Array.isArray(texts))
    return texts.some(Boolean) ? (
      <Section>
        {texts.map((text, index) => (
          <MarkedText key={index} html={text} className="text-14 leading-22" />
        ))}
      </Section>
    ) : null
  const explains = (label: string) => goods.site_id === siteIds.yahooAuctions && label === '加价单位'
  return (
    <Section>
      <FactGrid>
        {[...texts].map(([label, value]) => (
          <GridFact key={label} label={label} help={explains(label) ? () => showBidIncrementCard() : undefined}>
            {value}
          </GridFact>
        ))}
      </FactGrid>
    </Section>
  )
}
