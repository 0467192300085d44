import type { UserVipConfig } from '~/api/config'
import { openActionLink } from '~/navigation/links'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { vipLevelStyle } from '~/ui/vip/vipLevelStyle'
import { catalogueOf, newPrivilegesOf, withBreaks } from './levelPrivileges'

interface PrivilegesProps {
  config: UserVipConfig
  level: number
}

/** What the level brings that the one before it didn't. */
export function NewPrivileges({ config, level }: PrivilegesProps) {
  const gains = newPrivilegesOf(config, level, config.all_privilege.get(level) ?? [])
  return (
    <section className="px-20 pt-9 pb-12" style={{ color: vipLevelStyle(level).newPrivilegeText }}>
      <h2 className="mb-15 font-semibold text-18">{`Lv${level}新获得${gains.length}大权益`}</h2>
      <ul className="grid grid-cols-4 gap-x-5 gap-y-12">
        {gains.map(({ id, icon, action, level_cond }) => (
          <Privilege key={id} icon={icon} text={withBreaks(level_cond?.desc)} action={action} />
        ))}
      </ul>
    </section>
  )
}

/** Everything there is for members: what the level has stands first, the rest is pale. */
export function AllPrivileges({ config, level }: PrivilegesProps) {
  const look = vipLevelStyle(level)
  const owned = new Set(config.all_privilege.get(level)?.map(({ id }) => id))
  return (
    <section className="-mt-20 rounded-t-[20px] bg-white pt-20 pb-15">
      <h2 className="pb-5 text-center font-semibold text-18" style={{ color: look.title }}>
        会员全部特权
      </h2>
      {catalogueOf(config, level).map(({ title, icon_list }) => (
        <div key={title}>
          <h3 className="px-20 pt-15 pb-12 font-semibold text-15" style={{ color: look.title }}>
            {title}
          </h3>
          <ul className="grid grid-cols-4 gap-x-5 gap-y-12 px-30" style={{ color: look.cellText }}>
            {[...icon_list]
              .sort((a, b) => Number(owned.has(b.id)) - Number(owned.has(a.id)))
              .map(({ id, icon, slogan, action }) => (
                <Privilege key={id} icon={icon} text={slogan} action={action} pale={!owned.has(id)} />
              ))}
          </ul>
        </div>
      ))}
    </section>
  )
}

interface PrivilegeProps {
  icon: string
  text: string
  action: string
  pale?: boolean
}

const Privilege = ({ icon, text, action, pale }: PrivilegeProps) => (
  <li className={`transition-opacity duration-300 ${pale ? 'opacity-30' : ''}`}>
    <button
      className="flex w-full flex-col items-center gap-5 font-medium text-12 leading-17 active:opacity-60"
      onClick={() => action && openActionLink(action)}
    >
      <RetryNetworkImage imageUrl={icon} className="size-54" />
      <span className="whitespace-pre-line">{text}</span>
    </button>
  </li>
)
