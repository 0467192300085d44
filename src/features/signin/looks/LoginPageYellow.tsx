import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import type { BindMobileResult } from '../openers'
import { PhoneLogin } from '../PhoneLogin'
import { SignInForm } from '../SignInForm'
import { Framed } from './Framed'
import { Promotion } from './Promotion'

const asset = (name: string) => `assets/login/login_page_yellow/${name}.png`

export default function LoginPageYellow({ layer }: Opened<object, BindMobileResult>) {
  const login = usePageState(() => new PhoneLogin('pageYellow', layer))
  return (
    <Page ground="bg-[#ffea00]">
      <TitleBar transparent ground="bg-[#ffea00]" />
      <div className="relative min-h-full pt-[calc(env(safe-area-inset-top)+130px)]">
        <Art name={asset('left_mask')} className="absolute top-288 left-0" />
        <Art name={asset('right_mask')} className="absolute right-0 bottom-5" />
        <Art name={asset('top_bcg')} className="absolute inset-x-0 top-[env(safe-area-inset-top)] w-full" />
        <Framed>
          <Promotion picture="theme3coupon" art={asset('coupon')} className="aspect-[670/414] h-auto w-full" />
        </Framed>
        <Framed className="mt-15">
          <SignInForm login={login} className="px-15 pb-20" />
          <Art name={asset('coin')} className="pointer-events-none absolute -top-42 -right-2" />
        </Framed>
        <Art name={asset('app_logo')} className="mx-auto mt-42 mb-30" />
      </div>
    </Page>
  )
}
