import { userGetPersonalInfo } from '~/api/account/account'
import { UserQuery } from './UserQuery'

/** The user's name, level and points, and the number of entries in each list. */
export const personalCenter = new UserQuery(() => userGetPersonalInfo({}))

/** The user's name, or a made-up one if they haven't chosen any. */
export const ownName = () => personalCenter.value && (personalCenter.value.user_info.nickname || '澄岫研究员')
