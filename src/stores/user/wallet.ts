import { userGetUserWalletInfo } from '~/api/account/account'
import { UserQuery } from './UserQuery'

/** The user's balance, and how many posts, favourites and visited goods they have. */
export const wallet = new UserQuery(() => userGetUserWalletInfo({}))
