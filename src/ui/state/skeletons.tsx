import { type CSSProperties, Fragment, type ReactNode } from 'react'
import { goodsListItem } from '~/api/lists/goodsListItem'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { GoodsPrices } from '~/ui/goods/GoodsPrices'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import './skeleton.css'

/**
 * Renders a real row with sample data, but without texts and pictures, so that nothing moves when the response comes. It appears
 * after 150 ms, since a fast response isn't worth a flicker.
 */
export const Skeleton = ({ count = 1, className, style, children }: SkeletonProps) => (
  <div role="status" aria-label="加载中">
    <div ref={continueAnimation} className="skeleton" inert aria-hidden>
      <div className={className} style={style}>
        {Array.from({ length: count }, (_, index) => (
          <Fragment key={index}>{children}</Fragment>
        ))}
      </div>
    </div>
  </div>
)

/** The start and end of the last skeleton, so that the next one can continue its animation. */
let before = { start: 0, end: Number.NEGATIVE_INFINITY }

/** React replaces a skeleton within one task. This is how long the task may take on a slow phone, in milliseconds. */
const oneTask = 200

function continueAnimation(skeleton: HTMLElement | null) {
  if (!skeleton) return
  const now = performance.now()
  const start = now - before.end < oneTask ? before.start : now
  skeleton.style.setProperty('--since', `${Math.round(start - now)}ms`)
  return () => {
    before = { start, end: performance.now() }
  }
}

interface RowsSkeletonProps {
  count?: number
  className?: string
}

interface SkeletonProps extends RowsSkeletonProps {
  style?: CSSProperties
  children: ReactNode
}

/** An empty picture, for records whose real picture isn't known yet. */
export const blankPicture = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'

export const sampleLine = {
  pname: '两行文字那么长的商品名称，后面还有一些说明文字',
  pimg: blankPicture,
  price_jp: '12800',
  buy_count: 1,
}

export const sampleStoredLine = {
  ...sampleLine,
  pic_info: { pic_count: 1, upload_pic_count: 1 },
  value_add_service: { value_add_text: '添加增值服务' },
}

export const sampleRules =
  '<ul><li>一条规则，说明一件事和它的条件，写满一行还不够，要到第二行才结束。</li><li>另一条规则，只有一行。</li><li>又一条规则，只有一行。</li></ul>'

export const sampleAddress = { consignee: '收件人', mobile: '13800000000', address: '一行那么长的地址，后面还有门牌号' }

export const sampleGoods = goodsListItem({
  ...sampleLine,
  price_rmb: '617',
})

export const GridSkeleton = ({ count = 6, className = 'px-15' }: RowsSkeletonProps) => (
  <Skeleton count={count} className={`grid grid-cols-2 gap-10 ${className}`}>
    <GoodsCard goods={sampleGoods} />
  </Skeleton>
)

interface EntriesSkeletonProps extends RowsSkeletonProps {
  isSection?: boolean
}

const likeSection = 'mt-8 rounded-16 bg-white'

/** Rows with a picture at the left: items of an order, messages, shops. */
export const ListSkeleton = ({ count = 8, isSection, className = isSection ? likeSection : '' }: EntriesSkeletonProps) => (
  <Skeleton count={count} className={className}>
    <GoodsRow goods={sampleGoods}>
      <GoodsPrices goods={sampleGoods} />
    </GoodsRow>
  </Skeleton>
)

/** Lines of text with a value at the right: records, settings, addresses. */
export const RowsSkeleton = ({ count = 10, isSection, className = isSection ? likeSection : '' }: EntriesSkeletonProps) => (
  <Skeleton count={count} className={className}>
    <Rows>
      <Row label="一行文字" hint="稍长一些的说明文字" value="12,800" />
    </Rows>
  </Skeleton>
)
