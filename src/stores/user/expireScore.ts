import { userGetExpireScore } from '~/api/account/account'
import { UserQuery } from './UserQuery'

export const expireScore = new UserQuery(() => userGetExpireScore({}))
