import type { ReactNode, Ref } from 'react'
import type { ShippingLine } from '~/api/shipping/line'
import { ChoiceMark } from '~/ui/input/ChoiceMark'
import { OwnTap, Tappable } from '~/ui/input/Tappable'
import { ChargeFact } from '~/ui/layout/facts/ChargeFact'
import { LineAbout, LineMarks, LineWarnings } from './LineAbout'
import { LinePorts } from './LinePorts'
import { LinePrice } from './LinePrice'
import { LineTip } from './LineTip'
import { canTake, type ShippingWay, shownOf } from './lines'

interface LineCardProps {
  line: ShippingLine
  /** Of the line or its port. */
  chosenCode?: string
  /** The prices are being worked out anew. */
  isPricing?: boolean
  onChoose: () => unknown
  onChoosePort: (code: string) => unknown
  /** Tells more than name and price only of the chosen line, and of one that can't be chosen. */
  isBrief?: boolean
  /** What would help a line that can't be chosen. */
  help?: ReactNode
  /** What can be added to the chosen line, and what the customs are told. */
  children?: ReactNode
  ref?: Ref<HTMLLIElement>
}

/**
 * One way home. What is compared stands at the same place on every card: prices at the right edge, days and what the line doesn't carry
 * at the left. The chosen one opens into its bill.
 */
export const LineCard = (props: LineCardProps) => {
  const { line, chosenCode, isPricing, onChoose, onChoosePort, isBrief, help, children, ref } = props
  const shown = shownOf(line, chosenCode)
  const isChosen = Boolean(chosenCode) && shown.type === chosenCode
  const refuses = !canTake(shown)
  const tellsMore = !isBrief || isChosen || refuses
  return (
    <li ref={ref} className="border-fog border-t">
      <div className={`transition-colors duration-200 ${isChosen ? 'bg-butter' : ''}`}>
        <Tappable className="px-15 py-12 tapped:opacity-60" onClick={onChoose}>
          <div className="flex gap-x-10">
            <ChoiceMark isChosen={isChosen} isFixed={refuses} />
            {/* What is told flows round the price, so that narrow phones have room for it. */}
            <div className="min-w-0 flex-1">
              <LinePrice line={shown} isPricing={isPricing} saves={isBrief} />
              <h3 className={`flow-root text-16 leading-20 ${refuses ? 'text-slate' : 'font-semibold'}`}>
                <OwnTap when>{shown.title}</OwnTap>
              </h3>
              {tellsMore && (
                <>
                  <LineAbout line={shown} />
                  <LineWarnings line={shown} />
                  <LineMarks line={shown} />
                </>
              )}
            </div>
          </div>
        </Tappable>
        {(isChosen || (refuses && !isBrief)) && <LinePorts line={line} chosenCode={chosenCode} onChoose={onChoosePort} />}
        {isChosen && <LineBill line={shown} isPricing={isPricing} />}
      </div>
      {tellsMore && help}
      {isChosen && children}
      <LineTip line={shown} />
    </li>
  )
}

/** How the price of a line comes about. */
const LineBill = ({ line: { charge_details }, isPricing }: { line: ShippingWay; isPricing?: boolean }) => (
  <div className={`px-15 pb-9 pl-45 transition-opacity empty:hidden ${isPricing ? 'opacity-50' : ''}`}>
    {charge_details.map((row) => (
      <ChargeFact key={row.title} row={row} />
    ))}
  </div>
)
