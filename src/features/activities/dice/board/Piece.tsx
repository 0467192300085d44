import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'
import { Avatar } from '~/ui/picture/Avatar'
import { type DiceBoard, paces } from '../DiceBoard'
import { middleOf, onBoard } from './boardLayout'

export const Piece = observer(function Piece({ count, game }: { count: number; game: DiceBoard }) {
  const pin = useRef<HTMLElement>(null)
  const last = useRef(game.position)
  const { position, avatar } = game
  const { x, y } = middleOf(position, count)
  useEffect(() => {
    if (pin.current && position === last.current + 1 && !prefersReducedMotion()) hop(pin.current)
    last.current = position
  }, [position])
  return (
    <div className="dice-piece" style={{ translate: `${onBoard(x)} ${onBoard(y)}` }}>
      <span ref={pin}>
        <Avatar
          imageUrl={avatar}
          className="absolute top-4 left-4 size-42 bg-white"
          label={`您的棋子在第${position}格，共${count - 1}格`}
        />
      </span>
    </div>
  )
})

function hop(pin: HTMLElement) {
  // The browser animates two overlapping hops on the main thread, so the first one is cancelled.
  for (const last of pin.getAnimations()) last.cancel()
  pin.animate(
    {
      transform: ['none', 'translateY(-25px) scale(0.96, 1.06)', 'translateY(-5px) scale(1.06, 0.94)', 'none'],
      offset: [0, 0.5, 0.9, 1],
    },
    { duration: paces.lively.hop, easing: getComputedStyle(pin).getPropertyValue('--dice-hop') },
  )
}
