import { vipPrivilegeList } from '~/api/content/config'
import { jsonToInt, record } from '~/api/road/read'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { vipLevelBadgeImageUrl, vipLevelStyle, vipLevelUpHeaderImageUrl } from '~/ui/vip/vipLevelStyle'
import { newPrivilegesOf, withBreaks } from './levelPrivileges'
import { openMembershipPage } from './openers'

const levelUpInfo = record({ new_level: jsonToInt, new_privilege: vipPrivilegeList })

interface VipLevelUpProps {
  /** What the advert brings: the level that was reached, and what it gives. */
  detail: unknown
  /** Called before the membership page opens. */
  onLeave: () => void
}

/** Congratulates on a new level of membership. */
export function VipLevelUp({ detail, onLeave }: VipLevelUpProps) {
  const { new_level: level, new_privilege } = levelUpInfo(detail)
  const look = vipLevelStyle(level)
  const vip = remoteConfig.config?.user_vip_config
  return (
    <section
      className="flex max-h-[min(600px,80vh)] w-300 flex-col items-center rounded-12 pt-33 low:pt-15 text-center font-medium text-15"
      style={{ background: look.levelUp }}
    >
      <Art name={vipLevelUpHeaderImageUrl(level)} className="mb-24 low:mb-9 w-180 low:w-120 shrink-0" />
      <p className="flex items-center gap-3">
        恭喜您已达到
        <Art name={vipLevelBadgeImageUrl(level)} className="h-13 w-auto" />
      </p>
      <p className="mt-3">获得以下新会员特权</p>
      <ul
        className="flex flex-wrap justify-center gap-x-22 gap-y-15 overflow-y-auto p-30 low:py-15 pb-15 text-12"
        style={{ color: look.cellText }}
      >
        {vip &&
          newPrivilegesOf(vip, level, new_privilege).map(({ id, icon, cond }) => (
            <li key={id} className="w-65 whitespace-pre-line">
              <RetryNetworkImage imageUrl={icon} className="mx-auto mb-5 size-54" />
              {withBreaks(cond.find((one) => one.level === level)?.desc)}
            </li>
          ))}
      </ul>
      <p>升级奖励已发放到您的账户</p>
      <button
        className="mt-20 mb-30 low:mt-12 low:mb-18 h-40 w-228 shrink-0 rounded-full font-semibold text-16 text-white active:opacity-80"
        style={{ background: look.level }}
        onClick={() => {
          onLeave()
          openMembershipPage()
        }}
      >
        查看特权
      </button>
    </section>
  )
}
