import { reaction } from 'mobx'
import { parsePhoneNumber } from '~/api/account/phoneNumber'
import { userSendCaptcha } from '~/api/account/session'
import { signInLooks } from '~/api/content/config'
import { makeState } from '~/device/makeState'
import type { Layer } from '~/navigation/layers'
import { signInPanel } from '~/navigation/signInGuard'
import { sendUserActionEvent } from '~/stores/statistics'
import { userStore } from '~/stores/user/user'
import { messageOf, showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { codeCountdown } from './codeCountdown'
import { signIn } from './signIn'

/** Shared by all looks of the sign-in. */
export class PhoneLogin {
  mobile = codeCountdown.recentNumber()
  captcha = ''
  hasAgreed = false
  readonly validation = new FormValidation(() => this.issue)
  private status: 'editing' | 'submitting' | 'done' = 'editing'
  /** Closes the sign-in if the user has signed in in another window of the app. */
  private readonly stopWatching = reaction(
    () => userStore.currentUserId,
    (id) => id && this.status !== 'submitting' && this.layer.close(),
  )

  constructor(
    private readonly signInStyle: keyof typeof signInLooks,
    private readonly layer: Layer,
  ) {
    makeState(this)
    signInPanel.layer = layer
    // The sign-in closes by itself, with its result, and not because another user has signed in.
    layer.owner = undefined
    sendUserActionEvent({ ns: 'register', mt: 'show' })
    this.report('show')
    this.report(this.isPage ? 'page_login' : 'pop_login')
    console.debug(`[Login] ${this.signInStyle} init`)
  }

  dispose() {
    this.stopWatching()
    console.debug(`[Login] ${this.signInStyle} dispose`)
    const isDone = this.status === 'done'
    this.report(isDone ? 'success' : this.isPage ? 'goback' : 'close')
    sendUserActionEvent({ ns: 'register', mt: isDone ? 'success' : 'fail' })
  }

  get secondsLeft() {
    return codeCountdown.secondsLeft(this.number)
  }

  changeMobile(text: string) {
    this.mobile = text
  }

  /** Some keyboards paste the code from the text message twice. */
  changeCaptcha(text: string) {
    const isDoubled = this.captcha.length === 4 && text === this.captcha.repeat(2)
    if (isDoubled) return
    this.captcha = text
    console.debug('[验证码]')
  }

  agree(hasAgreed: boolean) {
    this.hasAgreed = hasAgreed
  }

  async requestSmsCode() {
    const mobile = this.number
    if (!mobile) return void this.validation.check()
    if (this.secondsLeft) return
    codeCountdown.start(mobile)
    try {
      await userSendCaptcha({ mobile })
    } catch (error) {
      codeCountdown.stop(mobile)
      showToastMessage(messageOf(error))
    }
  }

  async submit() {
    if (this.status !== 'editing' || !this.validation.check()) return
    const { number: mobile, code } = this
    this.status = 'submitting'
    this.report('submit')
    const result = await withLoading(() => signIn(mobile, code))
    this.status = result ? 'done' : 'editing'
    if (!result) return
    codeCountdown.stop(mobile)
    this.layer.close(result)
  }

  private get number() {
    return parsePhoneNumber(this.mobile)
  }

  /** Input methods type wide digits. */
  private get code() {
    return this.captcha.normalize('NFKC').trim()
  }

  private get issue(): FormIssue<'mobile' | 'captcha' | 'agreement'> | undefined {
    const { code } = this
    if (!this.number) return ['mobile', '请输入手机号']
    if (!code) return ['captcha', '请输入验证码']
    if (!/^[a-zA-Z0-9]+$/.test(code)) return ['captcha', '请输入正确的验证码']
    return this.hasAgreed ? undefined : ['agreement', '请先阅读并同意用户协议和隐私政策']
  }

  private get isPage() {
    return this.signInStyle.startsWith('page')
  }

  private report(mt: string) {
    sendUserActionEvent({ ns: 'login_v2', mt, pos: String(signInLooks[this.signInStyle]) })
  }
}
