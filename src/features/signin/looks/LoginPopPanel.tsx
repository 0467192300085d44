import { X } from 'lucide-react'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import type { BindMobileResult } from '../openers'
import { PhoneLogin } from '../PhoneLogin'
import { SignInForm } from '../SignInForm'
import { Promotion } from './Promotion'

/** A card under a picture, which makes room while the user types. */
export default function LoginPopPanel({ close, layer }: Opened<object, BindMobileResult>) {
  const login = usePageState(() => new PhoneLogin('pop', layer))
  return (
    <div className="w-319 max-w-[calc(100vw-30px)] overflow-y-auto">
      <section className="group relative overflow-hidden rounded-12 bg-white" aria-label="登录">
        <Promotion
          picture="ad_img"
          art="assets/login/login_popup_v3/ad_bcg.png"
          className="absolute inset-x-0 top-0 h-220 w-full"
        />
        <div className="h-172 transition-[height] duration-200 ease-[cubic-bezier(0.755,0.05,0.855,0.06)] group-has-[[inputmode]:focus]:h-99 motion-reduce:transition-none" />
        <SignInForm
          login={login}
          fields="box"
          submitLabel="登录领专属福利"
          className="relative rounded-t-12 bg-white px-20 pt-20 pb-24"
        />
      </section>
      <button
        className="relative mx-auto mt-30 mb-10 grid size-34 place-items-center rounded-full text-white ring-1 ring-white before:absolute before:-inset-5"
        aria-label="关闭"
        onClick={() => close()}
      >
        <X size={18} />
      </button>
    </div>
  )
}
