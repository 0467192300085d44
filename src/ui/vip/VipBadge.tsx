import { DrawingView } from '~/ui/art/Art'
import { levelIcon } from './levelArt'
import { vipLevelStyle } from './vipLevelStyle'

export const VipBadge = ({ level = 0 }: { level?: number }) =>
  level < 1 ? null : (
    <span className="inline-flex shrink-0 rounded-full px-6 py-2 text-12" style={{ background: vipLevelStyle(level).badge }}>
      <DrawingView drawing={levelIcon(level)} label={`会员${level}级`} className="h-[1em] w-auto" />
    </span>
  )
