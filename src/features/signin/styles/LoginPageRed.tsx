import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import type { BindMobileResult } from '../openers'
import { PhoneLogin } from '../PhoneLogin'
import { SignInForm } from '../SignInForm'
import { Promotion } from './Promotion'
import { Welcome } from './Welcome'

const emojis = [
  { src: ticket, x: 22, y: 112, size: 52, rotation: -14 },
  { src: bags, x: 122, y: 74, size: 136 },
  { src: gift, x: 66, y: 108, size: 68 },
]

export default observer(function LoginPageRed({ layer }: LayerProps<object, BindMobileResult>) {
  const login = usePageState(() => new PhoneLogin('pageRed', layer))
  return (
    <Page>
      <TitleBar hiddenTitle="登录" transparent background="bg-[#ff94bd]" />
      <Promotion picture="theme4coupon" className="aspect-[5/4] w-full low:aspect-auto low:h-120">
        <Welcome
          background="pink"
          title="新人福利"
          text="登录就能领"
          emojis={emojis}
          isTall
          className="h-[clamp(160px,39cqh,340px)] px-15 pt-[calc(env(safe-area-inset-top)+52px)] pb-30"
        />
      </Promotion>
      <section className="relative -mt-16 flex flex-1 flex-col rounded-t-16 bg-white px-15 pt-24">
        <SignInForm login={login} className="mb-30" />
        <Art name="login_logo" className="mx-auto mt-auto mb-30 h-24 w-auto" />
      </section>
    </Page>
  )
})
