import { vipLevelStyle } from './vipLevelStyle'

interface VipActiveProgressBarProps {
  level: number
  /** Parts of the whole, which is what the next level asks for. They may be larger than it. */
  progress: number
  /** What keeps the level. */
  mark: number
  /** For narrow places. */
  slim?: boolean
}

const percent = (part: number) => `${Math.min(1, Math.max(0, part)) * 100}%`

/** How far a member is on the way to the next level. */
export function VipActiveProgressBar({ level, progress, mark, slim }: VipActiveProgressBarProps) {
  const look = vipLevelStyle(level)
  return (
    <div
      className={`relative overflow-hidden rounded-full ${slim ? 'h-5' : 'h-6'}`}
      style={{ background: look.progressTrack }}
      role="img"
      aria-label={`升级进度${Math.round(Math.min(1, progress) * 100)}%`}
    >
      <div
        className="flex h-full justify-end overflow-hidden rounded-full transition-[width] duration-300 motion-reduce:transition-none"
        style={{ width: percent(progress), background: slim ? look.level : look.progressFill }}
      >
        <i className="w-12 bg-linear-to-r from-white/0 to-white" />
      </div>
      {mark > 0 && <i className="-ml-2 absolute inset-y-0 w-2" style={{ left: percent(mark), background: look.progressMark }} />}
    </div>
  )
}
