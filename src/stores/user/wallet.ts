import { userGetUserWalletInfo } from '~/api/account/account'
import { UserQuery } from './UserQuery'

/** The user's balance, and the numbers of their posts, favourites and visited items. */
export const wallet = new UserQuery(() => userGetUserWalletInfo({}))
