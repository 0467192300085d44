import { userGetUserWalletInfo } from '~/api/account/account'
import { UserBound } from './UserBound'

/** The user's balance, and how many posts, favourites and visited goods he has. */
export const wallet = new UserBound(() => userGetUserWalletInfo({}))
