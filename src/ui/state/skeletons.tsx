import { type CSSProperties, Fragment, type ReactNode } from 'react'
import { goodsListItem } from '~/api/lists/goodsListItem'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { GoodsPrices } from '~/ui/goods/GoodsPrices'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import './bones.css'

/**
 * Draws real rows without what they say, so that nothing jumps when the answer comes: give it the row with any sample record.
 * It appears only after a moment, as a quick answer isn't worth a flicker. One that takes the place of another goes on where that was.
 * A `BottomBar` at its end stands at the foot of the page.
 */
export const Bones = ({ count = 1, className, style, children }: BonesProps) => (
  <div role="status" aria-label="加载中">
    <div ref={goOn} className="bones" inert aria-hidden>
      <div className={className} style={style}>
        {Array.from({ length: count }, (_, place) => (
          <Fragment key={place}>{children}</Fragment>
        ))}
      </div>
    </div>
  </div>
)

/** When the bones that left last had begun, and when they left. */
let before = { start: 0, end: Number.NEGATIVE_INFINITY }

/** React takes away the old bones and draws the new ones within one task. So long it may last on a slow phone, in milliseconds. */
const oneTask = 200

function goOn(bones: HTMLElement | null) {
  if (!bones) return
  const now = performance.now()
  const start = now - before.end < oneTask ? before.start : now
  bones.style.setProperty('--since', `${Math.round(start - now)}ms`)
  return () => {
    before = { start, end: performance.now() }
  }
}

interface SkeletonProps {
  /** How many are drawn: enough to fill a phone when left out. */
  count?: number
  /** How they stand together, and the space around them. */
  className?: string
}

interface BonesProps extends SkeletonProps {
  style?: CSSProperties
  children: ReactNode
}

/** For pictures whose address isn't known yet. */
export const noPicture = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'

/** A goods in an order, for its reader. */
export const sampleLine = {
  pname: '两行文字那么长的商品名称，后面还有一些说明文字',
  pimg: noPicture,
  price_jp: '12800',
  buy_count: 1,
}

/** The same once it lies in the warehouse, which has photographed at least its box, and can do more for it. */
export const sampleStoredLine = {
  ...sampleLine,
  pic_info: { pic_count: 1, upload_pic_count: 1 },
  value_add_service: { value_add_text: '添加增值服务' },
}

/** Rules like those that the back end sends, for their reader. */
export const sampleRules =
  '<ul><li>一条规则，说明一件事和它的条件，写满一行还不够，要到第二行才结束。</li><li>另一条规则，只有一行。</li><li>又一条规则，只有一行。</li></ul>'

/** Where something goes, for its reader. */
export const sampleAddress = { consignee: '收件人', mobile: '13800000000', address: '一行那么长的地址，后面还有门牌号' }

/** A goods like most, to be drawn in the place of those that are on their way. */
export const sampleGoods = goodsListItem({
  ...sampleLine,
  price_rmb: '617',
})

/** Goods cards, two side by side. */
export const GridSkeleton = ({ count = 6, className = 'px-15' }: SkeletonProps) => (
  <Bones count={count} className={`grid grid-cols-2 gap-10 ${className}`}>
    <GoodsCard goods={sampleGoods} />
  </Bones>
)

interface EntriesSkeletonProps extends SkeletonProps {
  /** Draws the skeleton on white, where a `Section` will be. */
  isSection?: boolean
}

const likeSection = 'mt-8 rounded-16 bg-white'

/** Entries with a picture at the left: goods of an order, messages, shops. */
export const ListSkeleton = ({ count = 8, isSection, className = isSection ? likeSection : '' }: EntriesSkeletonProps) => (
  <Bones count={count} className={className}>
    <GoodsRow goods={sampleGoods}>
      <GoodsPrices goods={sampleGoods} />
    </GoodsRow>
  </Bones>
)

/** Lines of text with a value at the right: records, settings, addresses. */
export const RowsSkeleton = ({ count = 10, isSection, className = isSection ? likeSection : '' }: EntriesSkeletonProps) => (
  <Bones count={count} className={className}>
    <Rows>
      <Row label="一行文字" hint="稍长一些的说明文字" value="12,800" />
    </Rows>
  </Bones>
)
