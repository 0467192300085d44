import type { VipProgress } from '~/api/rewards/vipProgress'
import { vipLevelStyle } from './vipLevelStyle'

const percent = (part: number) => `${Math.round(Math.min(1, Math.max(0, part)) * 100)}%`

/** The notch marks the value that keeps the current level. */
export function VipActiveProgressBar({ progress }: { progress: VipProgress }) {
  const { level, total_value, current_level_value, next_value } = progress
  const goal = Math.max(next_value, 1)
  const reached = percent(total_value / goal)
  return (
    <div className="relative h-6 overflow-hidden rounded-full bg-black/8" role="img" aria-label={`升级进度${reached}`}>
      <div
        className="h-full rounded-full transition-[width] duration-300 motion-reduce:transition-none"
        data-reached
        style={{ width: reached, background: vipLevelStyle(level).level }}
      />
      {current_level_value > 0 && (
        <i className="-ml-1 absolute inset-y-0 w-2 bg-white" style={{ left: percent(current_level_value / goal) }} />
      )}
    </div>
  )
}

export const missingValueText = ({ left_insistent_value, left_value }: VipProgress) =>
  left_insistent_value > 0 ? `还差${left_insistent_value}保级` : left_value > 0 ? `还差${left_value}升级` : ''
