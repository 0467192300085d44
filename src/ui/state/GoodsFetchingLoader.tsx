import { observer } from 'mobx-react-lite'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from '~/ui/art/Art'
import { IconPicture } from '~/ui/art/IconPicture'
import { SecondsCountText } from '~/ui/text/time/SecondsCountText'
import './goodsFetching.css'

const goods = ['switch', 'squirt_gun', 'doll', 'camera', 't-shirt', 'skirt', 'watch', 'bag'] as const

interface GoodsFetchingLoaderProps {
  siteId?: string
  message?: string
  showElapsed?: boolean
}

export const GoodsFetchingLoader = ({ siteId, message = '正在努力抓取商品中...', showElapsed }: GoodsFetchingLoaderProps) => (
  <div className="grid justify-items-center gap-9 text-13 text-slate" role="status" aria-label={message ? undefined : '加载中'}>
    {showElapsed && (
      <p className="font-digit">
        <SecondsCountText />
      </p>
    )}
    <GoodsStrip siteId={siteId} />
    {message && <p>{message}</p>}
  </div>
)

const GoodsStrip = observer(function GoodsStrip({ siteId }: { siteId?: string }) {
  return (
    <div className="flex w-235 items-center gap-6">
      <IconPicture
        icon={siteId && remoteConfig.siteDetail(siteId)?.icon}
        fallback="logo-default"
        className="h-26 w-69 shrink-0"
      />
      <div className="goods-fetching relative h-24 flex-1">
        {goods.map((name, index) => (
          <i key={name} style={{ '--place': index } as object}>
            <Art name={name} className="size-24" />
          </i>
        ))}
      </div>
    </div>
  )
})
