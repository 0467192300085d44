import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from '~/ui/art/Art'
import { IconPicture } from '~/ui/art/IconPicture'
import { SecondsCountText } from '~/ui/text/time/SecondsCountText'
import './goodsFetching.css'

const goods = ['switch', 'squirt_gun', 'doll', 'camera', 't-shirt', 'skirt', 'watch', 'bag']

interface GoodsFetchingLoaderProps {
  /** The site that is asked. Its logo stands at the left. */
  siteId?: string
  message?: string
  /** Counts the seconds above the card, for developers. */
  showElapsed?: boolean
}

/** Entertains while a site in Japan is asked for goods, which can take seconds. */
export const GoodsFetchingLoader = ({ siteId, message = '正在努力抓取商品中...', showElapsed }: GoodsFetchingLoaderProps) => (
  <div className="grid justify-items-center pb-100 text-13 text-ink" role="status">
    {showElapsed && (
      <p className="mb-10 font-digit">
        <SecondsCountText />
      </p>
    )}
    <div className="h-108 w-265 rounded-12 bg-white px-15 py-24 shadow-float ring-[0.5px] ring-line">
      <p className="mb-10">{message}</p>
      <GoodsStrip siteId={siteId} />
    </div>
  </div>
)

/** The same without a card or words, for a dialog that has them. */
export const CompactGoodsFetchingLoader = () => (
  <div className="mx-auto grid h-108 w-265 items-center px-15 py-24" role="status" aria-label="加载中">
    <GoodsStrip />
  </div>
)

const GoodsStrip = ({ siteId }: { siteId?: string }) => (
  <div className="flex items-center gap-6">
    <IconPicture
      icon={(siteId && remoteConfig.siteDetail(siteId)?.icon) || 'assets/site/logo-default.png'}
      className="h-26 w-69 shrink-0"
    />
    <div className="goods-fetching relative h-24 flex-1">
      {goods.map((name, place) => (
        <i key={name} style={{ '--place': place } as object}>
          <Art name={`assets/loading_icons/${name}.png`} className="size-24" />
        </i>
      ))}
    </div>
  </div>
)
