import type { UserVipConfig, VipPrivilege } from '~/api/content/config'

type Levels = Pick<UserVipConfig, 'level' | 'icon_group'>

export const privilegesOfLevel = ({ icon_group }: Levels, level: number) =>
  icon_group.find(({ level_list }) => level_list.includes(level))?.icon_group ?? []

export function newPrivilegesOf(vip: Levels, level: number, privileges: VipPrivilege[]): VipPrivilege[] {
  const newIds = vip.level.find((record) => record.level === level)?.show_privilege_ids ?? []
  const icons = privilegesOfLevel(vip, level).flatMap(({ icon_list }) => icon_list)
  return privileges
    .filter(({ id }) => newIds.includes(id))
    .map((privilege) => ({ ...privilege, icon: privilege.icon || icons.find(({ id }) => id === privilege.id)?.icon || '' }))
}

export const withBreaks = (text = '') => text.replaceAll('\\n', '\n')
