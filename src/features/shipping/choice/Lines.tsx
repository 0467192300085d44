import { observer } from 'mobx-react-lite'
import { type RefObject, useEffect, useRef, useState } from 'react'
import { showUserGuideOverlay } from '~/ui/guide/showUserGuideOverlay'
import { smoothScrollIntoView } from '~/ui/list/smoothScroll'
import { LineCard } from '../lines/LineCard'
import { LineDeclaration } from '../lines/LineDeclaration'
import { canBeHelped, LineHelp } from '../lines/LineHelp'
import { LineOptions } from '../lines/LineOptions'
import { LinePorts } from '../lines/LinePorts'
import { shownOf } from '../lines/ways'
import { showDeclaredGoodsSheet } from '../openers'
import { LinePicker } from './LinePicker'
import type { ShippingChoice } from './ShippingChoice'

export const Lines = observer(function Lines({ choice }: { choice: ShippingChoice }) {
  const { way, pricing, isMerging } = choice
  const [picker] = useState(() => new LinePicker(choice))
  const { lines } = picker
  const first = useRef<HTMLLIElement>(null)
  const hasLines = lines.length > 0
  const areDrawn = useRef(false)
  useEffect(() => {
    areDrawn.current = true
  }, [])
  useEffect(() => {
    if (hasLines) void showUserGuideOverlay('expressSelectTip', [first])
  }, [hasLines])
  return (
    <ul>
      {lines.map((line, place) => {
        const shown = shownOf(line, way?.type)
        return (
          <LineCard
            key={line.type}
            ref={place ? undefined : first}
            line={line}
            chosenCode={way?.type}
            isPricing={pricing.isAsking}
            showsSaving={isMerging}
            onChoose={() => picker.chooseLine(line)}
            ports={
              (way?.type === shown.type || !isMerging) && (
                <LinePorts
                  line={line}
                  chosenCode={way?.type}
                  onChoose={picker.choosePort}
                  showsAll={picker.showsAllPorts}
                  onShowAll={picker.showAllPorts}
                />
              )
            }
            help={canBeHelped(shown) && <LineHelp line={shown} onFile={() => choice.file(shown)} onMeasure={choice.measure} />}
          >
            <Options choice={choice} areLinesDrawn={areDrawn} />
          </LineCard>
        )
      })}
    </ul>
  )
})

interface OptionsProps {
  choice: ShippingChoice
  /**
   * Whether the shipping methods were on the screen before. If so, the chosen one scrolls into view. When the page opens, it
   * doesn't move.
   */
  areLinesDrawn: RefObject<boolean>
}

const Options = observer(function Options({ choice, areLinesDrawn }: OptionsProps) {
  const { way, declared, insuranceLock } = choice
  const insurance = useRef<HTMLButtonElement>(null)
  const reinforcement = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    if (areLinesDrawn.current) smoothScrollIntoView(reinforcement.current?.closest('li'), 'nearest')
    void showUserGuideOverlay('expressInsurceTip', [insurance, reinforcement])
  }, [areLinesDrawn])
  if (!way) return null
  const { total, goods } = declared
  return (
    <>
      <LineOptions
        way={way}
        isInsured={choice.isInsured}
        insuranceLock={insuranceLock}
        onInsure={choice.insure}
        climbs={choice.isCarriedUp}
        onClimb={choice.isMerging ? undefined : choice.carryUp}
        onReinforce={choice.reinforce}
        guides={[insurance, reinforcement]}
      />
      {way.show_declare_info && (
        <LineDeclaration
          total={total}
          onConfirm={choice.confirmDeclaration}
          onOpen={() => showDeclaredGoodsSheet({ total, read: goods })}
        />
      )}
    </>
  )
})
