import { X } from 'lucide-react'
import { useState } from 'react'
import { userSendCaptcha } from '~/api/session'
import type { Opened } from '~/navigation/opener'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { TextField } from '~/ui/input/TextField'
import type { BindMobileResult } from './openers'
import { signIn } from './signIn'

export default function SignInPanel({ close }: Opened<object, BindMobileResult>) {
  const [mobile, setMobile] = useState('')
  const [captcha, setCaptcha] = useState('')

  const send = () => (mobile ? withLoading(() => userSendCaptcha({ mobile })) : showToastMessage('请输入手机号'))
  const submit = async () => {
    if (!mobile) return showToastMessage('请输入手机号')
    if (!captcha) return showToastMessage('请输入验证码')
    const result = await withLoading(() => signIn(mobile, captcha))
    if (result) close(result)
  }
  return (
    <section className="relative flex w-320 flex-col gap-12 rounded-12 bg-white px-20 pt-30 pb-24">
      <h2 className="mb-6 font-semibold text-20">登录/注册</h2>
      <TextField
        value={mobile}
        onChange={setMobile}
        name="手机号"
        placeholder="请输入手机号"
        inputMode="tel"
        autoComplete="tel"
      />
      <TextField
        value={captcha}
        onChange={setCaptcha}
        name="验证码"
        placeholder="请输入验证码"
        inputMode="numeric"
        autoComplete="one-time-code"
        onSubmit={submit}
        end={
          <Button look="text" size="small" className="-mr-12" onClick={send}>
            获取验证码
          </Button>
        }
      />
      <Button size="large" className="mt-9" onClick={submit}>
        登录
      </Button>
      <button
        className="absolute top-3 right-3 grid size-44 place-items-center text-ash"
        aria-label="关闭"
        onClick={() => close()}
      >
        <X size={20} />
      </button>
    </section>
  )
}
