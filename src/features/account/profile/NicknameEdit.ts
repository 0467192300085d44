import { userUpdateInfoByUid } from '~/api/account/account'
import { makeState } from '~/device/makeState'
import { personalCenter } from '~/stores/user/personalCenter'
import { messageOf, withLoading } from '~/ui/feedback/feedback'

export class NicknameEdit {
  text = personalCenter.value?.user_info.nickname ?? ''
  failure = ''

  constructor() {
    makeState(this)
  }

  setText(text: string) {
    this.text = text
    this.failure = ''
  }

  async save() {
    const nickname = this.text.trim()
    if (!nickname) this.failure = '请输入昵称'
    else if (nickname !== personalCenter.value?.user_info.nickname) await withLoading(() => this.send(nickname))
    return !this.failure
  }

  private async send(nickname: string) {
    try {
      await userUpdateInfoByUid({ nickname })
    } catch (error) {
      this.failure = messageOf(error)
      return
    }
    const info = personalCenter.value
    if (info) personalCenter.set({ ...info, user_info: { ...info.user_info, nickname } })
    personalCenter.refresh().catch(() => {})
  }
}
