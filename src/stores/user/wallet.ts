import { userGetUserWalletInfo } from '~/api/account/account'
import { UserBound } from './UserBound'

/** The user's balance, and how much it has shown, liked and seen. */
export const wallet = new UserBound(() => userGetUserWalletInfo({}))
