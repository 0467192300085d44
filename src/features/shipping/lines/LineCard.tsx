import { type ReactNode, type Ref, useId } from 'react'
import type { ShippingLine } from '~/api/shipping/line'
import { ChoiceMark } from '~/ui/input/choices/ChoiceMark'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { ChargeFact } from '~/ui/layout/facts/ChargeFact'
import { LineAbout, LineMarks, LineNote, LineRefusal } from './LineAbout'
import { LinePrice } from './LinePrice'
import { LineTip } from './LineTip'
import { isSelectable, type ShippingRoute, shownRouteOf } from './routes'

interface LineCardProps {
  line: ShippingLine
  chosenCode?: string
  isPricing?: boolean
  showsSaving?: boolean
  onChoose: () => unknown
  /** Without this, the card lists the state of the filing at each port. */
  ports?: ReactNode
  /** Buttons that may open a closed shipping method. */
  help?: ReactNode
  children?: ReactNode
  ref?: Ref<HTMLLIElement>
}

/** Each fact has the same place on all cards, so that users can compare them. */
export const LineCard = (props: LineCardProps) => {
  const { line, chosenCode, isPricing, showsSaving, onChoose, ports, help, children, ref } = props
  const id = useId()
  const shownRoute = shownRouteOf(line, chosenCode)
  const isChosen = Boolean(chosenCode) && shownRoute.type === chosenCode
  const refuses = !isSelectable(shownRoute)
  return (
    <li ref={ref} className="border-line border-t">
      <div className={`transition-colors duration-200 ${isChosen ? 'bg-butter' : ''}`}>
        <Tappable className="px-15 py-12 tapped:opacity-60" onClick={onChoose}>
          <div className="flex gap-x-10">
            <ChoiceMark isChosen={isChosen} isFixed={refuses} />
            {/* The description flows round the price, so that narrow phones have space for both. */}
            <div className="min-w-0 flex-1">
              <LinePrice id={id} line={shownRoute} isPricing={isPricing} showsSaving={showsSaving} />
              <h3 className={`flow-root text-balance text-16 leading-20 ${refuses ? 'text-slate' : 'font-semibold'}`}>
                <TappableLabel isTappable pressed={isChosen} describedBy={id}>
                  {shownRoute.title}
                  {refuses && <span className="sr-only">，暂不可选</span>}
                </TappableLabel>
              </h3>
              <LineAbout line={shownRoute} />
              <LineMarks line={shownRoute} />
              <LineRefusal line={line} help={help} showsPorts={!ports} />
              <LineNote line={shownRoute} />
            </div>
          </div>
        </Tappable>
        {ports}
        {isChosen && <LineBill line={shownRoute} isPricing={isPricing} />}
      </div>
      {isChosen && children}
      <LineTip line={shownRoute} />
    </li>
  )
}

const LineBill = ({ line: { charge_details }, isPricing }: { line: ShippingRoute; isPricing?: boolean }) => (
  <div className={`px-15 pb-9 pl-45 transition-opacity empty:hidden ${isPricing ? 'opacity-50' : ''}`}>
    {charge_details.map((row, index) => (
      <ChargeFact key={index} row={row} />
    ))}
  </div>
)
