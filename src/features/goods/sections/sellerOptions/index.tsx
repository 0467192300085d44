import { Entry, Panel } from '~/ui/layout/Section'
import { showSellerOptionsSheet } from '../../openers'
import type { SectionProps } from '../SectionProps'

export default function SellerOptionsRow({ page: { sellerOptions, pid } }: SectionProps) {
  const { options, answerCount } = sellerOptions
  if (!options.length) return null
  return (
    <Panel className="mt-9 px-12">
      <Entry
        label="卖家可选备注"
        value={`共${options.length}项，已填${answerCount}项`}
        onClick={() => showSellerOptionsSheet({ sellerOptions, pid })}
      />
    </Panel>
  )
}
