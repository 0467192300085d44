import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import { ChevronLeft } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { diceMilestones, lastDiceMilestone } from '~/api/activities/diceBoard'
import type { DiceTheme } from '~/api/activities/diceTheme'
import { parseHexColor } from '~/api/client/color'
import { cardPages } from '~/api/content/cardPages'
import { openCardPage } from '~/features/cards/openers'
import { layers } from '~/navigation/layers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { OfflineBanner } from '~/ui/state/OfflineBanner'
import type { DiceBoard } from './DiceBoard'
import { DoneMark } from './Menu'

interface ProgressProps {
  game: DiceBoard
  theme?: DiceTheme['continue']
  /** The colour of the page behind the bar. */
  background: string
}

export const Progress = observer(function Progress({ game, theme, background }: ProgressProps) {
  const { score, throwCount, board } = game
  const isKnown = Boolean(board.value)
  return (
    <header
      className="sticky top-0 z-10 px-15 pt-[env(safe-area-inset-top)] pb-12"
      style={{ background: `linear-gradient(${background} 70%, transparent)` }}
    >
      <div className="grid h-52 grid-cols-[1fr_auto_1fr] items-center">
        <button className={`size-36 place-items-center ${onBackground}`} aria-label="返回" onClick={layers.back}>
          <ChevronLeft size={22} />
        </button>
        <p
          className={`${board.failure ? 'invisible' : ''} flex items-center gap-6 font-digit font-semibold text-24 tabular-nums`}
        >
          <img src={coin} alt="积分" className="size-28" />
          {isKnown && score.toLocaleString('en')}
        </p>
        <button
          className={`min-h-36 place-items-center justify-self-end ${theme?.rule ? 'active:opacity-50' : `px-12 text-13 ${onBackground}`}`}
          onClick={() => openCardPage({ page_id: cardPages.diceRules })}
        >
          {theme?.rule ? (
            <RetryNetworkImage imageUrl={theme.rule} alt="规则" className="h-44 bg-transparent! object-contain" />
          ) : (
            '规则'
          )}
        </button>
      </div>
      <div className="-mx-15">
        <OfflineBanner />
      </div>
      <section
        hidden={Boolean(board.failure)}
        className="rounded-16 bg-white bg-center bg-cover px-15 pt-12 pb-10 shadow-soft"
        style={{ backgroundImage: theme?.bg && `url(${JSON.stringify(theme.bg)})` }}
      >
        <h2 className="font-semibold text-14">已累积掷骰子{isKnown && `${throwCount}次`}</h2>
        <div className="relative mt-15 mb-[calc(15px+1.4em)] h-8 rounded-full bg-mist text-12">
          <i className="absolute inset-0 overflow-clip rounded-full">
            {/* The whole bar is moved, since changing its width would need a new layout in each frame. */}
            <i
              className="block h-full rounded-full bg-linear-to-r from-[#ffc94d] to-[#ff8a3c] transition-transform duration-1000 ease-[cubic-bezier(0.35,0.91,0.33,0.97)] motion-reduce:transition-none"
              data-reached
              style={{ transform: `translateX(${Math.min(1, throwCount / lastDiceMilestone) * 100 - 100}%)` }}
            />
          </i>
          {diceMilestones.map((milestone) => (
            <Milestone key={milestone} count={milestone} isReached={throwCount >= milestone} theme={theme} />
          ))}
        </div>
        <Tip colour={parseHexColor(theme?.tipBgColor)} />
      </section>
    </header>
  )
})

const onBackground = 'tap-margin-4 grid rounded-full bg-white/85 active:opacity-50'

const Tip = ({ colour }: { colour?: string }) => (
  <p
    className={`text-balance text-12 ${colour ? 'w-fit rounded-9 px-9 py-2 text-white' : 'text-slate'}`}
    style={{ background: colour }}
  >
    每日签到可领取1枚骰子，抵达终点后重新开始。
  </p>
)

interface MilestoneProps {
  count: number
  isReached: boolean
  theme: ProgressProps['theme']
}

const Milestone = ({ count, isReached, theme }: MilestoneProps) => {
  const isLast = count === lastDiceMilestone
  const milestoneTheme = isLast && theme ? theme.bonus : theme
  const hasColours = Boolean(theme?.textBgColor)
  const colour = hasColours
    ? parseHexColor(isReached ? milestoneTheme?.textBgColorWhenGot : milestoneTheme?.textBgColor)
    : undefined
  return (
    <span
      className="absolute top-1/2 -mt-16 flex w-32 -translate-x-full flex-col items-center tabular-nums"
      style={{ left: `${(count / lastDiceMilestone) * 100}%` }}
    >
      <span className={`relative size-32 ${isLast ? 'scale-130' : ''}`}>
        {theme?.icon ? (
          <RetryNetworkImage
            imageUrl={isReached ? milestoneTheme?.iconWhenGot : milestoneTheme?.icon}
            className="size-full bg-transparent! object-contain"
          />
        ) : (
          <img src={gift} alt="" />
        )}
        {isReached && <DoneMark />}
      </span>
      <span
        className={`whitespace-nowrap ${hasColours ? 'relative rounded-full px-5 text-12 text-white' : 'text-slate'}`}
        style={{ background: colour }}
      >
        {count}次
      </span>
    </span>
  )
}
