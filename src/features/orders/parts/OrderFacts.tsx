import type { ReactNode } from 'react'
import type { Order } from '~/api/orders/order'
import { orderStatus } from '~/api/orders/status'
import { TextButton } from '~/ui/input/TextButton'
import { Fact } from '~/ui/layout/facts/Fact'
import { Collapsible } from '~/ui/layout/rows/Collapsible'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { openImageViewer } from '~/ui/photo/openers'
import { isNonZeroNumber } from '~/ui/text/format'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { yenText } from '~/ui/text/price/amounts'

export interface OrderFact {
  label: ReactNode
  value: ReactNode
  copyText?: string
  help?: () => unknown
  /** The amount is in the user's favour, so it is green. */
  isGood?: boolean
}

export type PossibleFact = OrderFact | false | '' | undefined

/** The back end may put small pictures between the words, such as the sign of an insurance. */
export const OrderFactLine = ({ label, value, ...fact }: OrderFact) => (
  <Fact label={withPictures(label)} value={withPictures(value)} {...fact} />
)

export const withPictures = (words: ReactNode) =>
  typeof words === 'string' && /[<&]/.test(words) ? <HtmlContentView html={words} className="inline" /> : words

interface OrderFactsProps {
  title: string
  facts: PossibleFact[]
  first?: OrderFact
  /** How many facts show until the user unfolds the section. */
  visibleCount?: number
}

export const OrderFacts = ({ title, first, facts, visibleCount = 2 }: OrderFactsProps) => {
  const rows = facts.filter((fact) => typeof fact === 'object')
  return (
    rows.length > 0 && (
      <Section className="px-15 pt-15 pb-10">
        <SectionHeader title={title} className="mb-6" />
        {first && <OrderFactLine {...first} />}
        <Collapsible items={rows} visibleCount={visibleCount} unit="项">
          {(fact, index) => <OrderFactLine key={index} {...fact} />}
        </Collapsible>
      </Section>
    )
  )
}

interface OrderHistoryProps {
  order: Order
  visibleCount: number
}

export const OrderHistory = ({ order: { order_status, order_change }, visibleCount }: OrderHistoryProps) =>
  order_status !== undefined &&
  order_status !== orderStatus.unpaid && (
    <OrderFacts
      title="订单状态"
      visibleCount={visibleCount}
      facts={order_change.map(({ created_at, note }) => ({ label: created_at, value: note }))}
    />
  )

export const charge = (label: string, yen: string | number = ''): OrderFact | false =>
  isNonZeroNumber(`${yen}`) && { label, value: yenText(yen) }

export const deduction = (label: string, yen = ''): OrderFact | false =>
  isNonZeroNumber(yen) && { label, value: `-${yenText(yen)}`, isGood: true }

export const FigureWithPhotos = ({ images, word, children }: { images: string[]; word: string; children: ReactNode }) => (
  <span className="inline-flex flex-wrap items-baseline justify-end gap-x-8">
    {images.length > 0 && (
      <TextButton className="text-13 text-blue" onClick={() => openImageViewer({ images })}>
        {word}
      </TextButton>
    )}
    {children}
  </span>
)
