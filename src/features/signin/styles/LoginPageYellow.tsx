import parcel from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import hammer from '@lobehub/fluent-emoji-3d/assets/1f528.webp'
import coin from '@lobehub/fluent-emoji-3d/assets/1fa99.webp'
import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import type { BindMobileResult } from '../openers'
import { PhoneLogin } from '../PhoneLogin'
import { SignInForm } from '../SignInForm'
import { Promotion } from './Promotion'
import { Welcome } from './Welcome'

const emojis = [
  { src: ticket, x: 42, y: 104, size: 54, rotation: -14 },
  { src: bags, x: 126, y: 72, size: 116 },
  { src: coin, x: 88, y: 116, size: 40 },
]

export default observer(function LoginPageYellow({ layer }: LayerProps<object, BindMobileResult>) {
  const login = usePageState(() => new PhoneLogin('pageYellow', layer))
  return (
    <Page background="bg-ground">
      <TitleBar hiddenTitle="登录" transparent background="bg-[#ffea00]" />
      <Welcome
        background="yellow"
        title="新人福利"
        text="登录就能领"
        emojis={emojis}
        className="h-[clamp(100px,20cqh,180px)] px-15 pt-[calc(env(safe-area-inset-top)+36px)] pb-24"
      />
      <div className="-mt-24 reaches-edge flex flex-1 flex-col">
        <Section className="overflow-hidden low:hidden">
          <Promotion picture="theme3coupon" className="aspect-[670/414] w-full">
            <Services />
          </Promotion>
        </Section>
        <Section className="flex flex-1 flex-col rounded-b-none px-15 pt-20 pb-[calc(30px+env(safe-area-inset-bottom))]">
          <SignInForm login={login} className="mb-30" />
          <Art name="login_logo" className="mx-auto mt-auto h-24 w-auto" />
        </Section>
      </div>
    </Page>
  )
})

const services = [
  { picture: bags, name: '代买' },
  { picture: hammer, name: '代拍' },
  { picture: parcel, name: '合单寄回' },
]

const Services = () => (
  <div className="p-15">
    <h2 className="font-semibold text-16">淘遍日本好物</h2>
    <p className="mt-2 text-12 text-slate">您来挑，其余交给我们</p>
    <ol className="relative mt-15 grid grid-cols-3 text-center text-14">
      <i className="absolute inset-x-[16.6%] top-23 border-line border-t-2 border-dotted" />
      {services.map(({ picture, name }) => (
        <li key={name} className="relative">
          <span className="mx-auto mb-6 grid size-48 place-items-center rounded-full bg-butter ring-6 ring-white">
            <img className="size-32" src={picture} alt="" />
          </span>
          {name}
        </li>
      ))}
    </ol>
  </div>
)
