import { userGetPersonalInfo } from '~/api/account/account'
import { UserQuery } from './UserQuery'

/** The user's name, level and points, and the number of entries in each list. */
export const personalCenter = new UserQuery(() => userGetPersonalInfo({}))

export const ownName = () => personalCenter.value && (personalCenter.value.user_info.nickname || '澄岫研究员')
