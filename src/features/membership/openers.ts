import { userPage } from '~/navigation/signInGuard'

export const openMembershipPage = userPage(() => import('./MembershipPage'))
