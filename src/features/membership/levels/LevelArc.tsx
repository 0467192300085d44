import type { VipLevelStyle } from '~/ui/vip/vipLevelStyle'

const radius = 871
/** Where the line is highest. */
const top = 10

interface LevelArcProps {
  levels: number[]
  selected: number
  look: VipLevelStyle
}

/** The levels on the rim of a great wheel, which turns until the selected one is on top. It swings a little past it and back. */
export const LevelArc = ({ levels, selected, look }: LevelArcProps) => (
  <div className="relative h-60 overflow-hidden [--step:4deg] min-[370px]:[--step:5deg]" aria-hidden>
    <svg className="absolute left-1/2 overflow-visible" style={{ top }} width="1" height="1">
      <title>等级</title>
      <g fill="none" transform={`translate(0 ${radius})`}>
        <circle r={radius - 1.5} stroke="#fff" strokeWidth="5" />
        <circle r={radius - 1.5} stroke={look.arcLine} strokeWidth="2" />
      </g>
    </svg>
    <ol
      className="absolute left-1/2 transition-[rotate] duration-450 ease-[cubic-bezier(0.68,-0.55,0.265,1.55)] motion-reduce:transition-none"
      style={{ rotate: `calc(var(--step) * ${-selected})`, transformOrigin: `0 ${radius + top}px` }}
    >
      {levels.map((level) => (
        <li
          key={level}
          className={`-left-20 absolute top-0 flex w-40 flex-col items-center transition-opacity duration-300 ${Math.abs(level - selected) > 2 ? 'opacity-0' : ''}`}
          style={{ rotate: `calc(var(--step) * ${level})`, transformOrigin: `50% ${radius + top}px` }}
        >
          {level === selected ? <SelectedTag level={level} look={look} /> : <Tag level={level} selected={selected} look={look} />}
        </li>
      ))}
    </ol>
  </div>
)

const SelectedTag = ({ level, look }: { level: number; look: VipLevelStyle }) => (
  <>
    <i className="grid size-20 place-items-center rounded-full bg-white/50">
      <i className="size-14 rounded-full border-2 border-white" style={{ background: look.arcDotFill }} />
    </i>
    <i className="size-0 border-x-[3.5px] border-x-transparent border-b-[3px]" style={{ borderBottomColor: look.arcLabel }} />
    <b className="rounded-[4px] px-4 py-2 text-11 text-white leading-13" style={{ background: look.arcLabel }}>
      Lv{level}
    </b>
  </>
)

const Tag = ({ level, selected, look }: { level: number; selected: number; look: VipLevelStyle }) => (
  <>
    <i className="mt-7 size-7 rounded-full border" style={{ background: look.arcDot, borderColor: look.arcDotBorder }} />
    <b className="mt-1 text-10" style={{ color: labelColour(selected) }}>
      Lv{level}
    </b>
  </>
)

const labelColour = (selected: number) => (selected > 3 ? '#ffffff4d' : selected === 2 ? '#FFCB50' : '#FFB200')
