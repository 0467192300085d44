import type { UserVipConfig } from '~/api/content/config'
import { openActionLink } from '~/navigation/links'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { newPrivilegesOf, privilegesOfLevel, withBreaks } from './levelPrivileges'

interface PrivilegesProps {
  config: UserVipConfig
  level: number
}

export function NewPrivileges({ config, level }: PrivilegesProps) {
  const gains = newPrivilegesOf(config, level, config.all_privilege.get(level) ?? [])
  return (
    <div className="border-line border-t p-15">
      <SectionHeader title={`Lv${level}新获得${gains.length}大权益`} className="mb-12" />
      <ul className={upToFour}>
        {gains.map(({ id, icon, action, level_cond }) => (
          <Privilege key={id} icon={icon} text={withBreaks(level_cond?.desc)} action={action} />
        ))}
      </ul>
    </div>
  )
}

export function AllPrivileges({ config, level }: PrivilegesProps) {
  const owned = new Set(config.all_privilege.get(level)?.map(({ id }) => id))
  return (
    <Section>
      <SectionHeader title="会员全部特权" />
      {privilegesOfLevel(config, level).map(({ title, icon_list }) => (
        <section key={title} className="mt-12 border-line pt-12 [section+&]:border-t">
          <h3 className="mb-10 font-medium text-14">{title}</h3>
          <ul className={upToFour}>
            {[...icon_list]
              .sort((a, b) => Number(owned.has(b.id)) - Number(owned.has(a.id)))
              .map(({ id, icon, slogan, action }) => (
                <Privilege key={id} icon={icon} text={slogan} action={action} isMissing={!owned.has(id)} />
              ))}
          </ul>
        </section>
      ))}
    </Section>
  )
}

/** Four columns, or fewer if large text needs more space. */
const upToFour = '-mx-8 grid grid-cols-[repeat(auto-fill,minmax(max(25%,5.6em),1fr))] gap-y-12 text-12'

interface PrivilegeProps {
  icon: string
  text: string
  action: string
  /** The level doesn't have this privilege. */
  isMissing?: boolean
}

const Privilege = ({ icon, text, action, isMissing }: PrivilegeProps) => (
  <li>
    <button
      className={`flex w-full flex-col items-center gap-6 text-12 leading-16 active:opacity-60 ${isMissing ? 'text-slate' : ''}`}
      onClick={() => action && openActionLink(action)}
    >
      <RetryNetworkImage imageUrl={icon} className={`size-44 ${isMissing ? 'opacity-40 grayscale' : ''}`} />
      <span className="whitespace-pre-line text-balance text-center">{text}</span>
    </button>
  </li>
)
