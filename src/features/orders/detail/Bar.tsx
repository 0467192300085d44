import { Clapperboard } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Order } from '~/api/orders/order'
import { openActionLink } from '~/navigation/links'
import { Button } from '~/ui/input/Button'
import { BarTool, BottomBar } from '~/ui/layout/BottomBar'
import { buttonsOf, type OrderButton } from '../buttons'
import { priorityQuota } from '../hurry/priorityQuota'
import type { OrderAction } from '../OrderActions'

interface BarProps {
  order: Order
  onPress: (action: OrderAction) => unknown
}

/** So many stand as buttons. Whatever else can be done is an icon beside them. */
const mostButtons = 2

/**
 * What can be done with the order, the one that brings it further at the right. Each thing keeps its place when more of them become known:
 * an icon has room at the left, and a button is half as wide as what is left, also when it is alone.
 */
export const Bar = observer(function Bar({ order, onPress }: BarProps) {
  const { show_warehouse_video, warehouse_video_action: film } = order
  // VIP优先代购 shows once it is known that the user has turns left.
  const buttons = buttonsOf(order, 'page').filter(({ action }) => action !== 'priority' || priorityQuota.value)
  const hasFilm = show_warehouse_video && film !== ''
  if (!buttons.length && !hasFilm) return null
  return (
    <BottomBar className="gap-x-8!">
      <div className="flex min-w-[calc(8em+8px)] gap-8 text-11">
        {hasFilm && (
          <BarTool icon={<Clapperboard />} onClick={() => openActionLink(film)}>
            入库快照
          </BarTool>
        )}
        {buttons
          .slice(0, -mostButtons)
          .reverse()
          .map(({ action, text, icon: Icon }) => (
            <BarTool key={action} icon={<Icon />} onClick={() => onPress(action)}>
              {text}
            </BarTool>
          ))}
      </div>
      <div className="flex min-w-min flex-1 justify-end gap-6">
        {buttons.slice(-mostButtons).map((button, place, shown) => (
          <Button
            key={button.action}
            look={lookOf(button, place === shown.length - 1)}
            className="min-w-min max-w-180 shrink! basis-[calc(50%-3px)] px-8! text-14!"
            onClick={() => onPress(button.action)}
          >
            {button.text}
          </Button>
        ))}
      </div>
    </BottomBar>
  )
})

/** One black button at most: what the order waits for. */
const lookOf = ({ weight }: OrderButton, isLast: boolean) =>
  !weight || !isLast ? 'secondary' : weight === 'waits' ? 'primary' : 'next'
