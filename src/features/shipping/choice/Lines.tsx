import { observer } from 'mobx-react-lite'
import { type RefObject, useEffect, useRef, useState } from 'react'
import { useGuides } from '~/ui/guide/useGuides'
import { smoothScrollIntoView } from '~/ui/list/smoothScroll'
import { LineCard } from '../lines/LineCard'
import { LineDeclaration } from '../lines/LineDeclaration'
import { canBeHelped, LineHelp } from '../lines/LineHelp'
import { LineOptions } from '../lines/LineOptions'
import { LinePorts } from '../lines/LinePorts'
import { shownRouteOf } from '../lines/routes'
import { showDeclaredGoodsSheet } from '../openers'
import { LinePicker } from './LinePicker'
import type { ShippingChoice } from './ShippingChoice'

export const Lines = observer(function Lines({ choice }: { choice: ShippingChoice }) {
  const { route, pricing, isMerging } = choice
  const [picker] = useState(() => new LinePicker(choice))
  const { lines } = picker
  const first = useRef<HTMLLIElement>(null)
  const areDrawn = useRef(false)
  useEffect(() => {
    areDrawn.current = true
  }, [])
  useGuides(lines.length > 0, [['expressSelectTip', first]])
  return (
    <ul>
      {lines.map((line, index) => {
        const shownRoute = shownRouteOf(line, route?.type)
        return (
          <LineCard
            key={line.type}
            ref={index ? undefined : first}
            line={line}
            chosenCode={route?.type}
            isPricing={pricing.isLoading}
            showsSaving={isMerging}
            onChoose={() => picker.chooseLine(line)}
            ports={
              (route?.type === shownRoute.type || !isMerging) && (
                <LinePorts
                  line={line}
                  chosenCode={route?.type}
                  onChoose={picker.choosePort}
                  showsAll={picker.showsAllPorts}
                  onShowAll={picker.showAllPorts}
                />
              )
            }
            help={
              canBeHelped(shownRoute) && (
                <LineHelp line={shownRoute} onFile={() => choice.fileGoods(shownRoute)} onMeasure={choice.requestMeasuring} />
              )
            }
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
  const { route, declaration, insuranceLock } = choice
  const insurance = useRef<HTMLButtonElement>(null)
  const reinforcement = useRef<HTMLButtonElement>(null)
  useEffect(() => {
    if (areLinesDrawn.current) smoothScrollIntoView(reinforcement.current?.closest('li'), 'nearest')
  }, [areLinesDrawn])
  useGuides(true, [['expressInsurceTip', insurance, reinforcement]], { isAnswer: true })
  if (!route) return null
  const { total, fetchGoods } = declaration
  return (
    <>
      <LineOptions
        route={route}
        isInsured={choice.isInsured}
        insuranceLock={insuranceLock}
        onInsure={choice.insure}
        climbs={choice.isCarriedUp}
        onClimb={choice.isMerging ? undefined : choice.chooseStairs}
        onReinforce={choice.reinforce}
        guides={[insurance, reinforcement]}
      />
      {route.show_declare_info && (
        <LineDeclaration
          total={total}
          onConfirm={choice.checkDeclaration}
          onOpen={() => showDeclaredGoodsSheet({ total, read: fetchGoods })}
        />
      )}
    </>
  )
})
