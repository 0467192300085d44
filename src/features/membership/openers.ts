import { userPage } from '~/features/signin/guard'

export const openMembershipPage = userPage(() => import('./MembershipPage'))
