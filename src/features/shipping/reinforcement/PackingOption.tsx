import { ChevronDown } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { ShippingService } from '~/api/shipping/line'
import type { ReinforceGroup } from '~/api/shipping/reinforcement'
import { ChoiceMark } from '~/ui/input/choices/ChoiceMark'
import { Stepper } from '~/ui/input/Stepper'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { FormerPrice } from '~/ui/text/FormerPrice'
import { MarkedText } from '~/ui/text/html/MarkedText'
import { yenText } from '~/ui/text/price/amounts'
import { AddedServices } from './AddedServices'
import { minCountOf } from './Filling'
import { GiftMark } from './GiftCard'
import { MaterialsRow } from './MaterialsRow'
import { isMaterial, type Reinforcement } from './Reinforcement'

interface PackingOptionProps {
  option: ShippingService
  group: ReinforceGroup
  reinforcement: Reinforcement
}

export const PackingOption = observer(function PackingOption({ option, group, reinforcement }: PackingOptionProps) {
  const { title, price_jp, price_text, origin_price_text, readonly, insurance_type } = option
  const isChosen = reinforcement.isChosen(option)
  const [isWanted, setIsWanted] = useState(option.isExpand)
  const isOpen = isWanted ?? isChosen
  const isBrief = reinforcement.sharesFilling
  const unfold = () => {
    setIsWanted(!isOpen)
    void reinforcement.loadMaterials(option)
  }
  return (
    <Tappable className="border-line not-first:border-t tapped:opacity-60" onClick={() => reinforcement.tap(option, group)}>
      <div className="flex min-h-48 items-center gap-10 text-14">
        <ChoiceMark isChosen={isChosen} isFixed={readonly} />
        <h4 className={`min-w-0 flex-1 py-8 leading-20 ${isChosen ? 'font-semibold' : ''} ${readonly ? 'text-slate' : ''}`}>
          <TappableLabel isTappable pressed={isChosen} className="text-15">
            <MarkedText html={title} />
          </TappableLabel>{' '}
          {insurance_type && <GiftMark />}
        </h4>
        <p className="shrink-0 py-6 text-right tabular-nums leading-18">
          {price_jp > 0 ? price_text : origin_price_text && <span className="font-medium text-green">{price_text}</span>}
          {origin_price_text && <FormerPrice className="block text-12 leading-16">{origin_price_text}</FormerPrice>}
        </p>
        <button
          className="tap-margin-12 -mr-2 shrink-0 text-ash"
          aria-label={`${title}说明`}
          aria-expanded={isOpen}
          onClick={unfold}
        >
          <ChevronDown size={16} className={`transition-transform ${isOpen ? 'rotate-180' : ''}`} />
        </button>
      </div>
      {isOpen && (
        <div className="pb-15 pl-30">
          <About
            option={option}
            isBrief={isBrief}
            count={reinforcement.countOf(option)}
            onCount={(count) => reinforcement.setCount(option, count)}
          />
          <AddedServices
            option={option}
            chosen={reinforcement.chosenOf(option)}
            isBrief={isBrief}
            onTap={(added) => reinforcement.tapAdded(added, option, group)}
          />
          {!isBrief && !isMaterial(option) && (
            <MaterialsRow
              filling={reinforcement.filling(option)}
              onChoose={() => reinforcement.fill(option)}
              isExplained
              className="mt-12 border-line border-t pt-12"
            />
          )}
        </div>
      )}
    </Tappable>
  )
})

interface AboutProps {
  option: ShippingService
  /** Shows only the short description, since all options share one section for their materials. */
  isBrief: boolean
  count: number
  onCount: (count: number) => unknown
}

const About = ({ option, isBrief, count, onCount }: AboutProps) => {
  const { icon, content, desc, desc_rich, qty_editable, unit_price_jp } = option
  return (
    <div className="flex gap-12">
      {icon && <RetryNetworkImage imageUrl={icon} className="size-66 shrink-0 rounded-9 bg-mist object-contain p-9" />}
      <div className="min-w-0 flex-1 self-center text-13 leading-19">
        {content}
        <MarkedText html={(!isBrief && desc_rich) || desc} className="mt-2 text-12 text-slate leading-17" />
        {isMaterial(option) && qty_editable && (
          <div className="mt-8 flex flex-wrap items-center justify-between gap-6">
            <b className="font-medium tabular-nums">{yenText(unit_price_jp)}/个</b>
            <Stepper value={count} min={minCountOf(option)} onChange={onCount} />
          </div>
        )}
      </div>
    </div>
  )
}
