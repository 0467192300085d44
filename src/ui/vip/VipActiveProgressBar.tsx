import { vipLevelStyle } from './vipLevelStyle'

interface VipActiveProgressBarProps {
  level: number
  /** Parts of the whole, which is what the next level asks for. They may be larger than it. */
  progress: number
  /** What keeps the level. */
  mark: number
}

const percent = (part: number) => `${Math.min(1, Math.max(0, part)) * 100}%`

/** How far a member is on the way to the next level, in the colour of its own. The notch is what keeps it. */
export const VipActiveProgressBar = ({ level, progress, mark }: VipActiveProgressBarProps) => (
  <div
    className="relative h-6 overflow-hidden rounded-full bg-black/8"
    role="img"
    aria-label={`升级进度${Math.round(Math.min(1, progress) * 100)}%`}
  >
    <div
      className="h-full rounded-full transition-[width] duration-300 motion-reduce:transition-none"
      style={{ width: percent(progress), background: vipLevelStyle(level).level }}
    />
    {mark > 0 && <i className="-ml-1 absolute inset-y-0 w-2 bg-white" style={{ left: percent(mark) }} />}
  </div>
)
