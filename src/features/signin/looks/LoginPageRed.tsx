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

const asset = (name: string) => `assets/login/login_page_red/${name}.png`

export default function LoginPageRed({ layer }: Opened<object, BindMobileResult>) {
  const login = usePageState(() => new PhoneLogin('pageRed', layer))
  return (
    <Page ground="bg-[#ea498c]">
      <TitleBar transparent ground="bg-[#ea498c]" />
      <div className="relative min-h-full">
        <Art name={asset('left_mask')} className="absolute top-[min(80vw,384px)] left-0" />
        <Art name={asset('bottom_mask')} className="absolute inset-x-0 bottom-0 w-full" />
        <Promotion picture="theme4coupon" art={asset('coupon')} className="relative aspect-[5/4] h-auto w-full" />
        <Framed>
          <SignInForm login={login} className="px-15 pb-20" />
        </Framed>
        <Art name={asset('app_logo')} className="relative mx-auto mt-43 mb-30" />
      </div>
    </Page>
  )
}
