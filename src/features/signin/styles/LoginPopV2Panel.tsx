import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { BindMobileResult } from '../openers'
import { PhoneLogin } from '../PhoneLogin'
import { SignInForm } from '../SignInForm'

export default observer(function LoginPopV2Panel({ close, layer }: LayerProps<object, BindMobileResult>) {
  const login = usePageState(() => new PhoneLogin('popV2', layer))
  const picture = remoteConfig.config?.login?.theme2coupon
  return (
    <section className="w-[min(100vw-30px,330px)] overflow-y-auto rounded-16" aria-label="登录">
      {picture && <RetryNetworkImage imageUrl={picture} className="-mb-16 w-full low:hidden" ratio="own" />}
      <div className="relative rounded-16 bg-white px-20 pt-24 pb-20">
        <Art name="login_logo" className="h-auto w-104" />
        <h2 className="mt-8 mb-15 font-semibold text-18">欢迎登录澄岫市集</h2>
        <SignInForm login={login} />
        <button className="absolute top-6 right-6 grid size-44 place-items-center" aria-label="关闭" onClick={() => close()}>
          <X size={20} />
        </button>
      </div>
    </section>
  )
})
