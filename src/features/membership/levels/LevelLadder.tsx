import { Check } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useScrollToChosen } from '~/ui/input/strips/useScrollToChosen'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { vipLevelStyle } from '~/ui/vip/vipLevelStyle'
import type { Membership } from '../Membership'

export const LevelLadder = observer(function LevelLadder({ membership }: { membership: Membership }) {
  const { levels, selected, ownLevel, select } = membership
  const line = useScrollToChosen<HTMLOListElement>(selected, levels.length)
  const color = vipLevelStyle(ownLevel).strong
  return (
    <ol ref={line} className="relative isolate flex sideways pt-8">
      {levels.map((record) => (
        <li key={record.level} className="group relative w-1/5 min-w-64 shrink-0">
          <i
            className={`absolute top-21 right-1/2 left-[-50%] border-t-2 group-first:hidden ${record.level <= ownLevel ? '' : 'border-black/20 border-dotted'}`}
            style={{ borderColor: record.level <= ownLevel ? color : undefined }}
          />
          <button
            className="relative z-1 flex w-full flex-col items-center gap-2 pb-12 text-12 text-slate aria-pressed:font-semibold aria-pressed:text-ink"
            aria-pressed={record === selected}
            onClick={() => select(record.level)}
          >
            <span className="grid h-44 place-items-center">
              {record.level === ownLevel ? (
                <RetryNetworkImage
                  imageUrl={record.icon}
                  alt="当前等级"
                  className="size-40 rounded-full bg-white p-6 shadow-soft ring-1 ring-line"
                />
              ) : (
                <Stop isPassed={record.level < ownLevel} isChosen={record === selected} color={color} />
              )}
            </span>
            Lv{record.level}
            {record === selected && <i className="absolute bottom-4 h-3 w-20 rounded-full bg-ink" />}
          </button>
        </li>
      ))}
    </ol>
  )
})

const Stop = ({ isPassed, isChosen, color }: { isPassed: boolean; isChosen: boolean; color: string }) =>
  isPassed ? (
    <i
      className={`grid size-20 place-items-center rounded-full text-white ${isChosen ? 'outline-2 outline-ink outline-offset-2' : ''}`}
      style={{ background: color }}
    >
      <Check size={12} strokeWidth={3} />
    </i>
  ) : (
    <i className={`rounded-full border-2 bg-white ${isChosen ? 'size-20 border-ink' : 'size-12 border-rim'}`} />
  )
