import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { UserVipConfig } from '~/api/config'
import type { VipProgress } from '~/api/vipProgress'
import { openCardPage } from '~/features/cards/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { VipActiveProgressBar } from '~/ui/vip/VipActiveProgressBar'
import { vipLevelStyle } from '~/ui/vip/vipLevelStyle'
import { newPrivilegesOf } from '../levelPrivileges'
import type { Membership } from '../Membership'

interface LevelCardProps {
  membership: Membership
  config: UserVipConfig
  record: UserVipConfig['level'][number]
}

/** What a level asks for, and how the user stands to it. */
export const LevelCard = observer(function LevelCard({ membership, config, record }: LevelCardProps) {
  const { level, icon, icon_l, min_active_value, name } = record
  const { ownLevel, progress } = membership
  const look = vipLevelStyle(level)
  const gains = newPrivilegesOf(config, level, config.all_privilege.get(level) ?? []).length
  return (
    <article
      className="relative isolate flex h-147 flex-col overflow-hidden rounded-12 border border-white px-18 pt-36 pb-18 font-medium text-12"
      style={{ background: look.card, color: look.accent, boxShadow: `0 6px 10px ${look.cardShadow}1a` }}
    >
      <RetryNetworkImage imageUrl={icon} className="-right-6 -bottom-18 -z-1 absolute size-120 rotate-12 opacity-16" />
      {level === ownLevel && (
        <b
          className="absolute top-0 left-0 h-20 rounded-br-[10px] px-10 font-medium text-10 leading-20"
          style={{ background: look.currentTag, color: look.title }}
        >
          当前等级
        </b>
      )}
      <div className="flex items-center justify-between">
        <RetryNetworkImage imageUrl={icon_l} alt={`V${level} ${name}`} className="h-33 object-contain" />
        <button
          className="relative flex h-21 items-center gap-1 rounded-full pr-4 pl-9 text-11 before:absolute before:-inset-10 active:opacity-60"
          style={{ background: look.rulePill }}
          onClick={() => openCardPage({ page_id: '2125' })}
        >
          等级规则
          <ChevronRight size={12} aria-hidden />
        </button>
      </div>
      {level === ownLevel && progress?.next_cycle && <p className="mt-2">下次保级时间 {progress.next_cycle}</p>}
      {level < ownLevel && <p className="mt-9">已获得该等级全部特权，真棒～</p>}
      {level > ownLevel && <p className="mt-9">{`活跃值需要达到${min_active_value}，加油哦~`}</p>}
      {level > ownLevel && gains > 0 && (
        <p className="mt-auto" style={{ color: look.valueText }}>
          新获得{gains}大权益
        </p>
      )}
      {level === ownLevel && progress && <Progress level={level} progress={progress} isMember={config.is_paid === 1} />}
    </article>
  )
})

function Progress({ level, progress, isMember }: { level: number; progress: VipProgress; isMember: boolean }) {
  const { total_value, current_level_value, next_value, left_value, left_insistent_value } = progress
  const goal = Math.max(next_value, 1)
  const isKept = total_value >= Math.max(current_level_value, 1)
  const missing = left_insistent_value > 0 ? `还差${left_insistent_value}保级` : left_value > 0 && `还差${left_value}升级`
  return (
    <div className="mt-auto" style={{ color: vipLevelStyle(level).valueText }}>
      <p className="mb-3 flex justify-between">
        <span>{`活跃值${total_value}${isKept ? '，已保级' : ''}`}</span>
        <span>{isMember ? missing : '下单后即可成为澄岫会员'}</span>
      </p>
      <VipActiveProgressBar level={level} progress={total_value / goal} mark={current_level_value / goal} />
    </div>
  )
}
