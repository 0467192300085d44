import { observer } from 'mobx-react-lite'
import { ErrorBoundary } from '~/navigation/ErrorBoundary'
import { useGuides } from '~/ui/guide/useGuides'
import { FloatingColumn } from '~/ui/layout/FloatingColumn'
import { Section } from '~/ui/layout/Section'
import { useFirstPaint } from '~/ui/state/hooks/useFirstPaint'
import { GoodsPicturesView } from './GoodsPicturesView'
import type { SectionProps } from './sections/SectionProps'
import { costSections, firstSections, floatingSections, furtherSections, type GoodsSection } from './sections/sections'

export const GoodsBody = observer(function GoodsBody({ page, goods }: SectionProps) {
  const isFirstDrawn = useFirstPaint()
  const { shippingFee, customerService, translate, share, bargain } = page.sectionRefs
  useGuides(
    isFirstDrawn,
    [
      ['goodsDetailShippingFee', shippingFee],
      ['goodsDetailCustomer', customerService, translate],
      ['goodsDetailShare', share],
      ['goodsDetailCheaper', bargain],
    ],
    { afterScroll: true },
  )
  return (
    <>
      <GoodsPicturesView page={page} goods={goods} />
      <Section className="mt-0! p-15">
        <Sections of={firstSections} page={page} goods={goods} />
      </Section>
      <Sections of={costSections} page={page} goods={goods} />
      {isFirstDrawn && <Sections of={furtherSections} page={page} goods={goods} />}
      <i className="grow" />
      {isFirstDrawn && page.showsTimings && (
        <FloatingColumn>
          <Sections of={floatingSections} page={page} goods={goods} />
        </FloatingColumn>
      )}
    </>
  )
})

interface SectionsProps extends SectionProps {
  of: GoodsSection[]
}

/** If a section can't be drawn, the page leaves it out. */
const Sections = observer(function Sections({ of: sections, page, goods }: SectionsProps) {
  return sections.map(({ isDue, View }, index) =>
    isDue(goods, page) ? (
      <ErrorBoundary key={index} fallback={null} resetKey={goods}>
        <View page={page} goods={goods} />
      </ErrorBoundary>
    ) : null,
  )
})
