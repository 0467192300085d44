import { userGetExpireScore } from '~/api/account/account'
import { UserBound } from './UserBound'

/** Points of the user that end soon. */
export const expireScore = new UserBound(() => userGetExpireScore({}))
