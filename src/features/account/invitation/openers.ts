import { popup } from '~/navigation/opener'
import { runIfLoggedIn } from '~/navigation/signInGuard'
import { personalCenter } from '~/stores/user/personalCenter'

const showInviteCodeBoundDialog = popup(() => import('./InviteCodeBoundDialog'))
const showInviteCodeBindDialog = popup(() => import('./InviteCodeBindDialog'))

export const openInviteCode = () =>
  runIfLoggedIn(() => {
    const isBound = personalCenter.value?.user_info.invite_info.invite_code
    return isBound ? showInviteCodeBoundDialog() : showInviteCodeBindDialog()
  })
