import { vipProgress } from '~/api/rewards/vipProgress'
import { DrawingView } from '~/ui/art/Art'
import { levelBadge, levelUpPicture } from './levelArt'
import { VipActiveProgressBar } from './VipActiveProgressBar'
import { VipBadge } from './VipBadge'
import { vipLevelStyle } from './vipLevelStyle'

const Level = ({ level }: { level: number }) => {
  const style = vipLevelStyle(level)
  return (
    <div className="mb-12 rounded-12 p-12 shadow-float" style={{ background: style.card }}>
      <p className="flex items-center gap-9 font-medium" style={{ color: style.title }}>
        等级 {level}
        <DrawingView drawing={levelBadge(level)} />
        <VipBadge level={level} />
      </p>
      <div className="mt-9 grid grid-cols-5 gap-6">
        {Object.entries(style).map(([role, background]) => (
          <span key={role} className="text-12">
            <i className="block h-24 rounded-6 ring-1 ring-black/5" style={{ background }} />
            {role}
          </span>
        ))}
      </div>
    </div>
  )
}

export default {
  'VipBadge, vipLevelStyle': [1, 4, 7, 10].map((level) => <Level key={level} level={level} />),
  VipActiveProgressBar: (
    <div className="grid gap-12">
      {[0, 1200, 2600, 5000].map((total_value, index) => (
        <VipActiveProgressBar
          key={total_value}
          progress={vipProgress({ level: 1 + 3 * index, total_value, current_level_value: 2000, next_value: 5000 })}
        />
      ))}
    </div>
  ),
  levelUp: [1, 4, 7, 10].map((level) => <DrawingView key={level} drawing={levelUpPicture(level)} className="mr-9 inline" />),
}
