import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { observer } from 'mobx-react-lite'
import { adTypes, type PopupAdConfig } from '~/api/content/config'
import { VipLevelUp } from '~/features/membership/VipLevelUp'
import type { LayerProps } from '~/navigation/opener'
import { ClosePopupButton } from '~/ui/feedback/popups/ClosePopupButton'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { type AdShowing, isLevelUp } from './popupAd'

interface LookProps {
  ad: PopupAdConfig
  picture: string
  close: (tapped?: { action: string }) => void
}

export default observer(function PopupAd({ ad, stage, close }: LayerProps<AdShowing, { action: string }>) {
  const Look = isLevelUp(ad) ? LevelUpAd : ad.type === adTypes.options ? OptionsAd : PictureAd
  return (
    <>
      <h2 className="sr-only">活动</h2>
      <Look ad={ad} picture={stage === 2 ? ad.img2 : ad.img} close={close} />
    </>
  )
})

const LevelUpAd = ({ ad, close }: LookProps) => (
  <div className="flex flex-col items-center gap-20">
    <VipLevelUp detail={ad.detail} onLeave={() => close({ action: '' })} />
    <ClosePopupButton onClick={close} />
  </div>
)

const PictureAd = ({ ad, picture, close }: LookProps) => (
  <div className="relative w-[min(100vw,480px)] px-40">
    <button
      className="block w-full"
      aria-label="查看活动"
      disabled={ad.type === adTypes.nothing}
      onClick={() => close({ action: '' })}
    >
      <RetryNetworkImage imageUrl={picture} className="max-h-[70vh] w-full object-contain" fallback={<PictureFallback />} />
    </button>
    <div className="-top-35 absolute right-29">
      <ClosePopupButton onClick={close} />
    </div>
  </div>
)

const PictureFallback = () => (
  <span className="grid justify-items-center gap-20 rounded-12 bg-linear-to-b from-[#9b5cf6] to-grape px-20 py-40 text-balance font-semibold text-18 text-white">
    <img className="size-120" src={gift} alt="" />
    有一份惊喜，快来看看
  </span>
)

/** The back end's sizes are for a screen that is 750 wide. */
const OptionsAd = ({ ad, picture, close }: LookProps) => {
  const [top, left, bottom, right] = insetsOf(ad.padding)
  const units = (count: number) => `calc(min(100vw, 480px) / 750 * ${count})`
  return (
    <div className="flex flex-col items-center gap-35">
      <div className="overflow-hidden rounded-12 bg-white" style={{ width: units(Math.min(ad.dialog_width || 600, 690)) }}>
        <div className="relative">
          <RetryNetworkImage imageUrl={picture} className="max-h-[65vh] w-full" fallback={<i className="block h-240" />} />
          <div className="absolute overflow-y-auto" style={{ inset: [top, right, bottom, left].map(units).join(' ') }}>
            <HtmlContentView html={ad.message} />
          </div>
        </div>
        <footer className="flex border-black/8 border-t">
          {ad.options.map(({ name, action }, index) => (
            <button
              key={index}
              className="min-h-48 flex-1 border-black/8 px-6 py-6 text-15 not-first:border-l"
              onClick={() => close({ action })}
            >
              {name}
            </button>
          ))}
        </footer>
      </div>
      <ClosePopupButton onClick={close} />
    </div>
  )
}

function insetsOf(padding: string) {
  console.debug(`[PopAd] padding = ${padding}`)
  const numbers = padding.split(' ').map((text) => Number(text) || 0)
  return [0, 1, 2, 3].map((index) => numbers[index] ?? 0) as [number, number, number, number]
}
