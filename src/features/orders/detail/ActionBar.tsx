import { Clapperboard } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Order } from '~/api/orders/order'
import { openActionLink } from '~/navigation/links'
import { Button } from '~/ui/input/Button'
import { BarTool, BottomBar } from '~/ui/layout/BottomBar'
import { buttonsOf, type OrderButton } from '../buttons'
import type { OrderAction } from '../orderActions'
import { priorityQuota } from '../priority/priorityQuota'

interface ActionBarProps {
  order: Order
  onPress: (action: OrderAction) => unknown
}

const maxTextButtons = 2

/** Nothing moves when more buttons load: icons have their space at the left, and a single button is as wide as one of two. */
export const ActionBar = observer(function ActionBar({ order, onPress }: ActionBarProps) {
  const { show_warehouse_video, warehouse_video_action: video } = order
  // VIP优先代购 only shows once the user's quota has loaded.
  const buttons = buttonsOf(order, 'page').filter(({ action }) => action !== 'priority' || priorityQuota.value)
  const hasVideo = show_warehouse_video && video !== ''
  if (!buttons.length && !hasVideo) return null
  return (
    <BottomBar className="gap-x-8!">
      <div className="flex min-w-[calc(8em+8px)] gap-8 text-12 *:text-[1em] max-[350px]:text-10">
        {hasVideo && (
          <BarTool icon={<Clapperboard />} onClick={() => openActionLink(video)}>
            入库快照
          </BarTool>
        )}
        {buttons
          .slice(0, -maxTextButtons)
          .reverse()
          .map(({ action, text, icon: Icon }) => (
            <BarTool key={action} icon={<Icon />} onClick={() => onPress(action)}>
              {text}
            </BarTool>
          ))}
      </div>
      <div className="flex min-w-min flex-1 justify-end gap-6">
        {buttons.slice(-maxTextButtons).map((button, index, visibleButtons) => (
          <Button
            key={button.action}
            variant={lookOf(button, index === visibleButtons.length - 1)}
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

/** Only the last button can be black, if the order waits for it. */
const lookOf = ({ weight }: OrderButton, isLast: boolean) =>
  !weight || !isLast ? 'secondary' : weight === 'waits' ? 'primary' : 'next'
