import { userGetExpireScore } from '~/api/account/account'
import { UserQuery } from './UserQuery'

/** Points that expire soon. */
export const expireScore = new UserQuery(() => userGetExpireScore({}))
