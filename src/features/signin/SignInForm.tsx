import { observer } from 'mobx-react-lite'
import { type RefObject, useEffect, useRef } from 'react'
import { TermsLinks } from '~/features/web/TermsLinks'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { TextField } from '~/ui/input/fields/TextField'
import { Panel } from '~/ui/layout/Section'
import { smoothScrollIntoView } from '~/ui/list/smoothScroll'
import type { PhoneLogin } from './PhoneLogin'

interface SignInFormProps {
  login: PhoneLogin
  submitLabel?: string
  className?: string
}

/** Everything fits above an open keyboard. */
export const SignInForm = observer(function SignInForm({
  login,
  submitLabel = '使用手机号登录',
  className = '',
}: SignInFormProps) {
  const form = useRef<HTMLDivElement>(null)
  useStayInView(form)
  const requestCode = () => {
    if (login.mobile.trim()) form.current?.querySelector<HTMLInputElement>('[autocomplete=one-time-code]')?.focus()
    return login.requestSmsCode()
  }
  return (
    <div ref={form} className={className}>
      <Panel className="">
        <TextField
          variant="row"
          value={login.mobile}
          error={login.validation.errorAt('mobile')}
          onChange={login.changeMobile}
          ariaLabel="手机号"
          placeholder="请输入手机号"
          inputMode="tel"
          autoComplete="tel-national"
        />
        <TextField
          variant="row"
          value={login.captcha}
          error={login.validation.errorAt('captcha')}
          onChange={login.changeCaptcha}
          ariaLabel="验证码"
          placeholder="验证码"
          inputMode="numeric"
          autoComplete="one-time-code"
          enterKeyHint="go"
          onSubmit={login.submit}
          end={<CodeButton login={login} onClick={requestCode} />}
        />
      </Panel>
      <Agreement login={login} />
      <Button className="w-full" size="large" issue={login.validation.hasIssue} onClick={login.submit}>
        {submitLabel}
      </Button>
    </div>
  )
})

/**
 * Scrolls the whole form into view when the keyboard opens, since the browser only does so for the field. Waits
 * until the picture above has shrunk.
 */
function useStayInView(form: RefObject<HTMLElement | null>) {
  useEffect(() => {
    const scroll = () => {
      if (form.current?.contains(document.activeElement)) smoothScrollIntoView(form.current, 'nearest')
    }
    const wait = () => setTimeout(scroll, 250)
    visualViewport?.addEventListener('resize', wait)
    return () => visualViewport?.removeEventListener('resize', wait)
  }, [form])
}

const CodeButton = observer(function CodeButton({ login, onClick }: { login: PhoneLogin; onClick: () => void }) {
  const { secondsLeft } = login
  return (
    <button
      className="tap-margin-12/7 h-36 min-w-44 shrink-0 text-right font-medium text-14 tabular-nums disabled:text-slate"
      disabled={secondsLeft > 0}
      onClick={onClick}
    >
      {secondsLeft ? `${secondsLeft}s` : '获取验证码'}
    </button>
  )
})

const Agreement = observer(function Agreement({ login }: { login: PhoneLogin }) {
  return (
    <div data-section="agreement" className="my-12 text-12 text-slate leading-18">
      <CheckBox checked={login.hasAgreed} onChange={login.agree}>
        查看并同意
        <TermsLinks />
        <span className="inline-block">未注册的手机号验证通过后将自动注册</span>
      </CheckBox>
    </div>
  )
})
