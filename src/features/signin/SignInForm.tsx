import { observer } from 'mobx-react-lite'
import { type RefObject, useEffect, useRef } from 'react'
import { TermsLinks } from '~/features/web/TermsLinks'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { TextField } from '~/ui/input/TextField'
import { codeCountdown } from './codeCountdown'
import type { PhoneLogin } from './PhoneLogin'

interface SignInFormProps {
  login: PhoneLogin
  /** Fields in boxes of their own, or with a line under each. */
  fields?: 'box' | 'line'
  submitLabel?: string
  className?: string
}

/** The phone number, the code, the agreement, and the button. */
export const SignInForm = observer(function SignInForm({
  login,
  fields = 'line',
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
      <TextField
        look={fields}
        value={login.mobile}
        onChange={login.changeMobile}
        name="手机号"
        placeholder="请输入手机号"
        inputMode="tel"
        autoComplete="tel-national"
      />
      <TextField
        look={fields}
        className={fields === 'box' ? 'mt-14' : ''}
        value={login.captcha}
        onChange={login.changeCaptcha}
        name="验证码"
        placeholder="验证码"
        inputMode="numeric"
        autoComplete="one-time-code"
        enterKeyHint="go"
        onSubmit={login.submit}
        end={<CodeButton onClick={requestCode} />}
      />
      <Agreement login={login} />
      <Button
        className="mt-18 w-full disabled:bg-[#ccc] disabled:opacity-100"
        size="large"
        disabled={!login.hasAgreed}
        onClick={login.submit}
      >
        {submitLabel}
      </Button>
    </div>
  )
})

/** When the keyboard comes up, the browser cares for the field alone. The picture above makes room first. */
function useStayInView(form: RefObject<HTMLElement | null>) {
  useEffect(() => {
    const scroll = () => {
      if (form.current?.contains(document.activeElement)) form.current.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
    }
    const wait = () => setTimeout(scroll, 250)
    visualViewport?.addEventListener('resize', wait)
    return () => visualViewport?.removeEventListener('resize', wait)
  }, [form])
}

const CodeButton = observer(function CodeButton({ onClick }: { onClick: () => void }) {
  const { secondsLeft } = codeCountdown
  return (
    <button
      className="-mr-12 h-44 min-w-44 shrink-0 px-12 text-right font-medium text-14 tabular-nums disabled:text-ash"
      disabled={secondsLeft > 0}
      onClick={onClick}
    >
      {secondsLeft ? `${secondsLeft}s` : '获取验证码'}
    </button>
  )
})

const Agreement = observer(function Agreement({ login }: { login: PhoneLogin }) {
  return (
    <div className="mt-12 text-12 text-slate leading-18">
      <CheckBox checked={login.hasAgreed} onChange={login.agree}>
        查看并同意
        <TermsLinks />
        <span className="inline-block">未注册的手机号验证通过后将自动注册</span>
      </CheckBox>
    </div>
  )
})
