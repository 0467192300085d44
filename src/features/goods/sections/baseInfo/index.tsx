import { siteIds } from '~/api/sellers/siteIds'
import { FactGrid, GridFact } from '~/ui/layout/facts/FactGrid'
import { Section } from '~/ui/layout/Section'
import { MarkedText } from '~/ui/text/html/MarkedText'
import { showBidIncrementCard } from '../../openers'
import type { SectionProps } from '../sections'

/** What the site says of the goods in short: a text or a few facts. Translated, it grows word by word. */
export default function BaseInfo({ goods, page: { translation } }: SectionProps) {
  const own = goods.ext_info?.base_info
  const { isShown, ai } = translation
  if (Array.isArray(own)) {
    const text = isShown ? ai?.baseInfoText : own[0]
    return text ? (
      <Section>
        <MarkedText html={text} className="text-14 leading-22" />
      </Section>
    ) : null
  }
  const facts = [...((isShown ? ai?.baseInfo : own) ?? [])]
  if (!facts.length) return null
  const explains = (label: string) => goods.site_id === siteIds.yahooAuctions && label === '加价单位'
  return (
    <Section>
      <FactGrid>
        {facts.map(([label, value]) => (
          <GridFact key={label} label={label} help={explains(label) ? () => showBidIncrementCard() : undefined}>
            {value}
          </GridFact>
        ))}
      </FactGrid>
    </Section>
  )
}
