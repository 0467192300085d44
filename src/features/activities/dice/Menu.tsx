import calendar from '@lobehub/fluent-emoji-3d/assets/1f4c5.webp'
import letter from '@lobehub/fluent-emoji-3d/assets/1f48c.webp'
import { Check } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { DiceTheme } from '~/api/activities/diceTheme'
import type { DiceBoard } from './DiceBoard'
import { Die } from './Die'

export const Menu = observer(function Menu({ game, theme }: { game: DiceBoard; theme?: DiceTheme['toolbar'] }) {
  const { diceLeft, isCheckedInToday, friendsOfToday, board } = game
  const isKnown = Boolean(board.value)
  return (
    <footer
      hidden={Boolean(board.failure)}
      className="sticky bottom-0 z-10 mt-30 reaches-edge grid grid-cols-[1fr_auto_1fr] items-end rounded-t-16 bg-white bg-cover px-15 pb-[max(12px,env(safe-area-inset-bottom))] shadow-bar"
      style={{ backgroundImage: theme?.bg && `url(${JSON.stringify(theme.bg)})` }}
    >
      <MenuButton
        picture={calendar}
        count={isKnown && `${Number(isCheckedInToday)}/1`}
        isDone={isCheckedInToday}
        onClick={game.checkIn}
      >
        签到
      </MenuButton>
      <button className="group -mt-44 flex flex-col items-center" onClick={game.roll}>
        <span className="relative grid size-112 place-items-center rounded-full border-6 border-white bg-butter shadow-soft">
          <span className="-mt-10">
            <Die points={game.points} isRolling={game.isRolling} size={58} />
          </span>
        </span>
        <span className="relative -mt-18 flex h-42 items-center gap-6 rounded-full bg-ink px-24 font-medium text-16 text-white transition-transform duration-100 group-active:scale-95">
          掷骰子 <span className="font-digit tabular-nums">{isKnown && `x${diceLeft}`}</span>
        </span>
      </button>
      <MenuButton picture={letter} count={isKnown && `${friendsOfToday}/3`} onClick={game.invite}>
        邀请
      </MenuButton>
    </footer>
  )
})

interface MenuButtonProps {
  picture: string
  count: ReactNode
  isDone?: boolean
  onClick: () => unknown
  children: ReactNode
}

const MenuButton = ({ picture, count, isDone, onClick, children }: MenuButtonProps) => (
  <button className="flex flex-col items-center gap-2 pt-10 text-12 active:opacity-60" onClick={() => onClick()}>
    <span className="relative size-40">
      <img src={picture} alt="" />
      {isDone && <DoneMark />}
    </span>
    <span className="font-medium">
      {children} <span className="text-slate tabular-nums">{count}</span>
    </span>
  </button>
)

export const DoneMark = () => (
  <Check
    className="absolute -right-4 -bottom-2 rounded-full border-2 border-white bg-green p-2 text-white"
    size={18}
    strokeWidth={4}
    aria-hidden
  />
)
