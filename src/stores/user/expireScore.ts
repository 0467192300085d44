import { userGetExpireScore } from '~/api/account/account'
import { UserQuery } from './UserQuery'

/** Points of the user that end soon. */
export const expireScore = new UserQuery(() => userGetExpireScore({}))
