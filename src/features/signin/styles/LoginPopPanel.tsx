import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PopupCard } from '~/ui/feedback/popups/PopupCard'
import type { BindMobileResult } from '../openers'
import { PhoneLogin } from '../PhoneLogin'
import { SignInForm } from '../SignInForm'
import { Promotion } from './Promotion'
import { Welcome } from './Welcome'

const emojis = [
  { src: ticket, x: 30, y: 112, size: 44, rotation: -14 },
  { src: bags, x: 124, y: 76, size: 120 },
  { src: gift, x: 74, y: 106, size: 58 },
]

export default observer(function LoginPopPanel({ close, layer }: LayerProps<object, BindMobileResult>) {
  const login = usePageState(() => new PhoneLogin('pop', layer))
  return (
    <PopupCard label="登录" onClose={close}>
      <Promotion
        picture="ad_img"
        className="aspect-[auto_1] max-h-172 w-full object-cover object-top transition-[max-height] duration-200 low:max-h-84 motion-reduce:transition-none"
      >
        <Welcome
          background="lilac"
          title="新人见面礼"
          text="日本好物，一站带回家"
          emojis={emojis}
          className="h-148 px-20 pb-16 low:pt-6"
        />
      </Promotion>
      <SignInForm login={login} submitLabel="登录领专属福利" className="relative -mt-16 rounded-t-16 bg-white p-20" />
    </PopupCard>
  )
})
