import type { UserVipConfig, VipPrivilege } from '~/api/content/config'

type Levels = Pick<UserVipConfig, 'level' | 'icon_group'>

/** All that there is for members, group after group, as it is drawn for those of a level. */
export const catalogueOf = ({ icon_group }: Levels, level: number) =>
  icon_group.find(({ level_list }) => level_list.includes(level))?.icon_group ?? []

/** Which of a level's privileges are new there. An icon that is missing is looked up in the catalogue. */
export function newPrivilegesOf(vip: Levels, level: number, privileges: VipPrivilege[]): VipPrivilege[] {
  const newIds = vip.level.find((record) => record.level === level)?.show_privilege_ids ?? []
  const icons = catalogueOf(vip, level).flatMap(({ icon_list }) => icon_list)
  return privileges
    .filter(({ id }) => newIds.includes(id))
    .map((privilege) => ({ ...privilege, icon: privilege.icon || icons.find(({ id }) => id === privilege.id)?.icon || '' }))
}

/** The back end writes line breaks as two letters. */
export const withBreaks = (text = '') => text.replaceAll('\\n', '\n')
