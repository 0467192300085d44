import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Stepper } from '~/ui/input/Stepper'
import { BottomBar } from '~/ui/layout/BottomBar'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { ObstacleBar } from '../bars/ObstacleBar'
import type { GoodsBuyPanelArgs } from '../openers'
import { BuyHeader } from './BuyHeader'
import { BuyPanel, type ChosenVariant } from './BuyPanel'
import { VariantOptions } from './VariantOptions'

export default observer(function GoodsBuyPanel({
  page,
  goods: first,
  buysNow,
  close,
}: LayerProps<GoodsBuyPanelArgs, ChosenVariant>) {
  const [panel] = useState(() => new BuyPanel(page, first, buysNow))
  const { goods, obstacle } = panel
  const confirm = () => {
    const chosen = panel.confirm()
    if (chosen) close(chosen)
  }
  return (
    <>
      <BuyHeader name="选择规格" goods={goods} onClose={() => close()} />
      <div className="px-15 pb-9">
        {panel.groups.map(({ key, ...group }) => (
          <VariantOptions key={key} {...group} onChoose={(index) => panel.choose(key, index)} />
        ))}
        <Line title="数量">
          <Stepper
            value={panel.quantity}
            step={goods.others?.per_add_count || 1}
            min={goods.min_sell_count || 1}
            onChange={panel.changeQuantity}
          />
        </Line>
        {goods.allow_value_add_service && (
          <Line title="可选服务" onClick={panel.chooseServices}>
            {panel.services?.text && <HtmlContentView html={panel.services.text} />}
          </Line>
        )}
      </div>
      <BottomBar>
        <div className="flex flex-1" aria-live="polite">
          {obstacle ? (
            <ObstacleBar obstacle={obstacle} page={page} onLeave={() => close()} />
          ) : (
            <Button size="large" className="flex-1" issue={!panel.canConfirm && ['options', '请完善所有选项']} onClick={confirm}>
              {buysNow ? '立即购买' : '添加到购物袋'}
            </Button>
          )}
        </div>
      </BottomBar>
    </>
  )
})

const Line = ({ title, onClick, children }: { title: string; onClick?: () => unknown; children: ReactNode }) => {
  const Row = onClick ? 'button' : 'div'
  return (
    <Row
      className="flex min-h-48 w-full items-center gap-12 border-line border-t text-left"
      onClick={onClick && (() => void onClick())}
    >
      <h3 className="flex-1 whitespace-nowrap font-semibold text-16">{title}</h3>
      <span className="flex min-w-0 items-center gap-4 text-14">{children}</span>
      {onClick && <ChevronRight className="-mr-4 -ml-6 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />}
    </Row>
  )
}
