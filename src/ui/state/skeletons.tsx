import { type CSSProperties, Fragment, type ReactNode } from 'react'
import { goodsListItem } from '~/api/lists/goodsListItem'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { GoodsPrices } from '~/ui/goods/GoodsPrices'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import './skeleton.css'

/**
 * A skeleton: draws a real row with a sample record, but without its words and pictures, so that nothing moves when the answer comes. It
 * appears only after a moment, since a quick answer isn't worth a flicker. If it replaces another skeleton, its animation goes on from
 * there. A `BottomBar` at its end stands at the foot of the page.
 */
export const Skeleton = ({ count = 1, className, style, children }: SkeletonProps) => (
  <div role="status" aria-label="加载中">
    <div ref={goOn} className="skeleton" inert aria-hidden>
      <div className={className} style={style}>
        {Array.from({ length: count }, (_, place) => (
          <Fragment key={place}>{children}</Fragment>
        ))}
      </div>
    </div>
  </div>
)

/** When the last skeleton began and when it left, so that the next one can go on from there. */
let before = { start: 0, end: Number.NEGATIVE_INFINITY }

/**
 * React removes the old skeleton and draws the new one within one task. This is how long that may take on a slow phone, in milliseconds.
 */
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

interface RowsSkeletonProps {
  /** How many rows or cards are drawn: enough to fill a phone when left out. */
  count?: number
  /** Classes for the arrangement of the rows, and for the space around them. */
  className?: string
}

interface SkeletonProps extends RowsSkeletonProps {
  style?: CSSProperties
  children: ReactNode
}

/** An empty picture, for records whose real picture isn't known yet. */
export const blankPicture = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'

/** A sample of an item in an order, as the back end sends it. */
export const sampleLine = {
  pname: '两行文字那么长的商品名称，后面还有一些说明文字',
  pimg: blankPicture,
  price_jp: '12800',
  buy_count: 1,
}

/** A sample of an item that lies in the warehouse, which has photographed it and can do further services. */
export const sampleStoredLine = {
  ...sampleLine,
  pic_info: { pic_count: 1, upload_pic_count: 1 },
  value_add_service: { value_add_text: '添加增值服务' },
}

/** A sample of rules, as the back end sends them. */
export const sampleRules =
  '<ul><li>一条规则，说明一件事和它的条件，写满一行还不够，要到第二行才结束。</li><li>另一条规则，只有一行。</li><li>又一条规则，只有一行。</li></ul>'

/** A sample of an address, as the back end sends it. */
export const sampleAddress = { consignee: '收件人', mobile: '13800000000', address: '一行那么长的地址，后面还有门牌号' }

/** A sample of a typical item in a list. */
export const sampleGoods = goodsListItem({
  ...sampleLine,
  price_rmb: '617',
})

/** The skeleton of goods cards, two side by side. */
export const GridSkeleton = ({ count = 6, className = 'px-15' }: RowsSkeletonProps) => (
  <Skeleton count={count} className={`grid grid-cols-2 gap-10 ${className}`}>
    <GoodsCard goods={sampleGoods} />
  </Skeleton>
)

interface EntriesSkeletonProps extends RowsSkeletonProps {
  /** Draws the skeleton on white, as a `Section`. */
  isSection?: boolean
}

const likeSection = 'mt-8 rounded-16 bg-white'

/** The skeleton of rows with a picture at the left: goods of an order, messages, shops. */
export const ListSkeleton = ({ count = 8, isSection, className = isSection ? likeSection : '' }: EntriesSkeletonProps) => (
  <Skeleton count={count} className={className}>
    <GoodsRow goods={sampleGoods}>
      <GoodsPrices goods={sampleGoods} />
    </GoodsRow>
  </Skeleton>
)

/** The skeleton of lines of text with a value at the right: records, settings, addresses. */
export const RowsSkeleton = ({ count = 10, isSection, className = isSection ? likeSection : '' }: EntriesSkeletonProps) => (
  <Skeleton count={count} className={className}>
    <Rows>
      <Row label="一行文字" hint="稍长一些的说明文字" value="12,800" />
    </Rows>
  </Skeleton>
)
