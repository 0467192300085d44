import { observer } from 'mobx-react-lite'
import type { CSSProperties } from 'react'
import { cardPages } from '~/api/content/cardPages'
import type { UserVipConfig } from '~/api/content/config'
import type { VipProgress } from '~/api/rewards/vipProgress'
import { openCardPage } from '~/features/cards/openers'
import { TextButton } from '~/ui/input/TextButton'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { missingValueText, VipActiveProgressBar } from '~/ui/vip/VipActiveProgressBar'
import { vipLevelStyle } from '~/ui/vip/vipLevelStyle'
import { newPrivilegesOf } from '../levelPrivileges'
import type { Membership } from '../Membership'

interface LevelCardProps {
  membership: Membership
  config: UserVipConfig
  record: UserVipConfig['level'][number]
}

export const LevelCard = observer(function LevelCard({ membership, config, record }: LevelCardProps) {
  const { level, icon_l, min_active_value, name } = record
  const { ownLevel, progress } = membership
  const levelStyle = vipLevelStyle(level)
  const gains = newPrivilegesOf(config, level, config.all_privilege.get(level) ?? []).length
  return (
    <article
      className="flex h-full min-h-132 flex-col rounded-16 bg-white bg-(image:--card) p-15 text-12 shadow-soft"
      style={{ '--card': membership.isLevelKnown ? levelStyle.card : undefined, color: levelStyle.title } as CSSProperties}
    >
      <header className="flex flex-wrap items-center gap-x-8 gap-y-4">
        <RetryNetworkImage imageUrl={icon_l} alt={`V${level} ${name}`} className="h-33 object-contain object-left" />
        {level === ownLevel && (
          <span className="shrink-0 rounded-6 bg-white/70 px-7 leading-22">{config.is_paid ? '当前等级' : '下单后获得'}</span>
        )}
        <TextButton hasArrow className="ml-auto text-13" onClick={() => openCardPage({ page_id: cardPages.levelRules })}>
          等级规则
        </TextButton>
      </header>
      {/* The date is only empty before the first order. Until it has loaded, the line keeps its place. */}
      {level === ownLevel && progress?.next_cycle !== '' && <p className="mt-6">下次保级时间 {progress?.next_cycle}</p>}
      {level < ownLevel && <p className="mt-6 text-14">已获得该等级全部特权，真棒～</p>}
      {level > ownLevel && <p className="mt-6 text-14">{`活跃值需要达到${min_active_value}，加油哦~`}</p>}
      {level > ownLevel && gains > 0 && <p className="mt-auto pt-12">新获得{gains}大权益</p>}
      {level === ownLevel && progress && <Progress progress={progress} isMember={config.is_paid} />}
    </article>
  )
})

function Progress({ progress, isMember }: { progress: VipProgress; isMember: boolean }) {
  const { total_value, current_level_value } = progress
  const keepsLevel = total_value >= Math.max(current_level_value, 1)
  return (
    <div className="mt-auto pt-12">
      <p className="mb-8 flex flex-wrap justify-between gap-x-12 leading-20">
        <b className="font-semibold text-14">{`活跃值${total_value}${keepsLevel ? '，已保级' : ''}`}</b>
        <span>{isMember ? missingValueText(progress) : '下单后即可成为澄岫会员'}</span>
      </p>
      <VipActiveProgressBar progress={progress} />
    </div>
  )
}
