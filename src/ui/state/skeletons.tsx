import { type CSSProperties, Fragment, type ReactNode } from 'react'
import { LayerContext } from '~/navigation/LayersView'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { GoodsPrices } from '~/ui/goods/GoodsPrices'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { sampleGoods } from './samples'
import './skeleton.css'

/**
 * Renders a real row with sample data, but without texts and pictures, so that nothing moves when the response comes. It appears
 * after 150 ms, since a fast response isn't worth a flicker.
 */
export const Skeleton = ({ count = 1, className, style, children }: SkeletonProps) => (
  <div role="status" aria-label="加载中">
    <div ref={continueAnimation} className="skeleton" inert aria-hidden>
      <div className={className} style={style}>
        {/* A sample belongs to no page. Its fields would take the user's texts from the real ones. */}
        <LayerContext value={undefined}>
          {Array.from({ length: count }, (_, index) => (
            <Fragment key={index}>{children}</Fragment>
          ))}
        </LayerContext>
      </div>
    </div>
  </div>
)

/** The start and end of the last skeleton, so that the next one can continue its animation. */
let lastTask = { start: 0, end: Number.NEGATIVE_INFINITY }

/** React replaces a skeleton within one task. This is how long the task may take on a slow phone, in milliseconds. */
const oneTask = 200

function continueAnimation(skeleton: HTMLElement | null) {
  if (!skeleton) return
  const now = performance.now()
  const start = now - lastTask.end < oneTask ? lastTask.start : now
  skeleton.style.setProperty('--since', `${Math.round(start - now)}ms`)
  return () => {
    lastTask = { start, end: performance.now() }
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
