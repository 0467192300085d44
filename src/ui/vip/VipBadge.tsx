import { Art } from '~/ui/art/Art'
import { vipLevelIconUrl, vipLevelStyle } from './vipLevelStyle'

/** A member's level, beside its name. Nothing for those without one. */
export const VipBadge = ({ level = 0 }: { level?: number }) =>
  level < 1 ? null : (
    <span className="inline-flex shrink-0 rounded-full px-5 py-2" style={{ background: vipLevelStyle(level).badge }}>
      <Art name={vipLevelIconUrl(level)} label={`会员${level}级`} className="h-8 w-auto" />
    </span>
  )
