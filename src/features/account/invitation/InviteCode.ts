import { type InviterInfo, userBindInviter } from '~/api/account/account'
import { isLostResponse } from '~/api/client/request'
import { makeState } from '~/device/makeState'
import { oneAtATime } from '~/navigation/oneAtATime'
import { personalCenter } from '~/stores/user/personalCenter'
import { messageOf, withLoading } from '~/ui/feedback/feedback'
import { FormValidation } from '~/ui/input/fields/FormValidation'

/** The code of the person who invited the user. They can enter one only once. */
export class InviteCode {
  code = ''
  failure = ''
  inviter?: InviterInfo
  readonly validation = new FormValidation(() => (this.code ? undefined : ['code', '请填写邀请码']))

  constructor() {
    makeState(this)
  }

  setCode(code: string) {
    this.code = code
  }

  readonly save = oneAtATime(async () => {
    const inviter_code = this.code
    if (!this.validation.check()) return
    await withLoading(async () => {
      try {
        const { inviter } = await userBindInviter({ inviter_code })
        this.inviter = inviter ?? { nickname: '', display_name: '', invite_code: inviter_code }
      } catch (error) {
        // The back end may have saved the code even if its response was lost.
        if (isLostResponse(error)) this.inviter = await fetchInviter().catch(() => undefined)
        if (!this.inviter) this.failure = messageOf(error)
      }
    })
    // The tab 我的 must stop offering to enter a code, however the user closes this dialog.
    personalCenter.refresh().catch(() => {})
  })
}

async function fetchInviter() {
  await personalCenter.refresh()
  const { invite_code, user } = personalCenter.value?.user_info.invite_info ?? {}
  return invite_code ? user : undefined
}
