import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { BindMobileResult } from '../openers'
import { PhoneLogin } from '../PhoneLogin'
import { SignInForm } from '../SignInForm'

/** A card over the lower end of a picture. */
const LoginPopV2Panel = observer(function LoginPopV2Panel({ close, layer }: Opened<object, BindMobileResult>) {
  const login = usePageState(() => new PhoneLogin('popV2', layer))
  return (
    <div className="relative w-[min(100vw,480px)] overflow-y-auto pt-124">
      <RetryNetworkImage
        imageUrl={remoteConfig.config?.login?.theme2coupon}
        className="absolute inset-x-0 top-0 w-full"
        ratio="own"
      />
      <section className="relative mx-auto w-319 max-w-[calc(100vw-30px)] overflow-hidden rounded-12 bg-white px-20 pt-36">
        <Art name="assets/login/login_popup_v2/login_bcg.png" className="absolute inset-0 size-full" />
        <Art name="assets/login_logo.png" className="relative mx-auto h-auto w-104" />
        <h2 className="relative mt-12 mb-9 text-center font-semibold text-18">欢迎登录澄岫市集</h2>
        <SignInForm login={login} className="relative pb-24" />
        <button className="absolute top-7 right-7 grid size-44 place-items-center" aria-label="关闭" onClick={() => close()}>
          <X size={18} />
        </button>
      </section>
    </div>
  )
})
export default LoginPopV2Panel
