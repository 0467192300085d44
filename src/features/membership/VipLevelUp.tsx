import { observer } from 'mobx-react-lite'
import { jsonToInt, record } from '~/api/client/read'
import { vipPrivilegeList } from '~/api/content/config'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { DrawingView } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { levelBadge, levelUpPicture } from '~/ui/vip/levelArt'
import { vipLevelStyle } from '~/ui/vip/vipLevelStyle'
import { newPrivilegesOf, withBreaks } from './levelPrivileges'
import { openMembershipPage } from './openers'

const levelUpInfo = record({ new_level: jsonToInt, new_privilege: vipPrivilegeList })

interface VipLevelUpProps {
  /** The advert's content: the new level and its privileges. */
  detail: unknown
  /** Called before the membership page opens. */
  onLeave: () => void
}

export const VipLevelUp = observer(function VipLevelUp({ detail, onLeave }: VipLevelUpProps) {
  const { new_level: level, new_privilege } = levelUpInfo(detail)
  const levelStyle = vipLevelStyle(level)
  const vip = remoteConfig.config?.user_vip_config
  return (
    <section
      className="flex max-h-[min(600px,80vh)] w-[min(100vw-30px,330px)] flex-col items-center rounded-16 p-20 pt-30 text-center low:pt-15"
      style={{ background: levelStyle.levelUp }}
    >
      <DrawingView drawing={levelUpPicture(level)} className="mb-20 w-180 shrink-0 low:mb-9 low:w-120" />
      <h2 className="flex items-center gap-4 font-semibold text-16 leading-22">
        恭喜您已达到
        <DrawingView drawing={levelBadge(level)} className="h-[1.1em] w-auto" />
      </h2>
      <p className="mt-4 text-14 text-slate">获得以下新会员特权</p>
      <ul className="mt-15 flex min-h-54 flex-wrap justify-center gap-x-15 gap-y-12 overflow-y-auto text-12 leading-16 empty:hidden">
        {vip &&
          newPrivilegesOf(vip, level, new_privilege).map(({ id, icon, cond }) => (
            <li key={id} className="w-80 whitespace-pre-line">
              <RetryNetworkImage imageUrl={icon} className="mx-auto mb-6 size-54" />
              {withBreaks(cond.find((one) => one.level === level)?.desc)}
            </li>
          ))}
      </ul>
      <p className="my-15 text-12 text-slate">升级奖励已发放到您的账户</p>
      <Button
        size="large"
        className="w-full shrink-0"
        onClick={() => {
          onLeave()
          openMembershipPage()
        }}
      >
        查看特权
      </Button>
    </section>
  )
})
