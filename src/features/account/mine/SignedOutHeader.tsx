import { observer } from 'mobx-react-lite'
import { openLoginPage } from '~/navigation/signInGuard'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

const welcome = 'ρ（^ o ^）♪ 您好！欢迎'

export const SignedOutHeader = observer(function SignedOutHeader() {
  const picture = remoteConfig.config?.personal_center_un_login_ad?.login_img
  if (!picture)
    return (
      <button className="grid h-107 shrink-0 place-content-center gap-6 active:opacity-60" onClick={openLoginPage}>
        <span className="text-16">{welcome}</span>
        <span className="font-medium text-24">登录/注册</span>
      </button>
    )
  return (
    <button className="group mx-15 mt-6 shrink-0 overflow-hidden rounded-16 bg-white text-center" onClick={openLoginPage}>
      <RetryNetworkImage
        imageUrl={picture}
        className="aspect-[auto_5/2] w-full"
        fallback={<span className="block pt-24 pb-6 text-16">{welcome}</span>}
      />
      <span className="m-12 grid h-44 place-items-center rounded-full bg-ink font-medium text-16 text-white transition-opacity group-active:opacity-70">
        立即登录/注册
      </span>
    </button>
  )
})
