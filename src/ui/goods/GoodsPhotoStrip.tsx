import { GoodsPhoto } from './GoodsPhoto'
import type { ShownGoods } from './goodsMarks'

interface GoodsPhotoStripProps {
  goods: (Pick<ShownGoods, 'pid' | 'pname' | 'pimg' | 'site_id'> | undefined)[]
  /** The number of different items, including those without a picture in `goods`. */
  count: number
  size?: number
}

/** Its parent needs a horizontal padding of 15. */
export const GoodsPhotoStrip = ({ goods, count, size = 66 }: GoodsPhotoStripProps) => (
  <div className="relative -mx-15 min-w-0">
    <div className="flex gap-8 sideways px-15 pr-78">
      {goods.map((one, index) => (
        <div key={index} className="shrink-0 overflow-hidden rounded-12" style={{ width: size, height: size }}>
          {one && <GoodsPhoto goods={one} alt={one.pname} />}
        </div>
      ))}
    </div>
    <span className="pointer-events-none absolute inset-y-0 right-0 flex w-90 items-center justify-end bg-linear-to-r from-transparent to-45% to-white pr-15 text-13">
      <span>共{count}种</span>
    </span>
  </div>
)
