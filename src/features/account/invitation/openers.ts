import { popup } from '~/navigation/opener'
import { runIfLoggedIn } from '~/navigation/signInGuard'
import { personalCenter } from '~/stores/user/personalCenter'

const showInviteCodeBoundDialog = popup<object>(() => import('./InviteCodeBoundDialog'))
const showInviteCodeBindDialog = popup<object>(() => import('./InviteCodeBindDialog'))

/** Says who invited the user, or lets the user say it. */
export const openInviteCode = () =>
  runIfLoggedIn(() => {
    const isBound = personalCenter.value?.user_info.invite_info.invite_code
    return isBound ? showInviteCodeBoundDialog() : showInviteCodeBindDialog()
  })
