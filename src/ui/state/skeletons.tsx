import type { ReactNode } from 'react'

interface SkeletonProps {
  /** How many are drawn: enough to fill a phone when left out. */
  count?: number
  className?: string
}

const Bone = ({ className }: { className: string }) => <i className={`block rounded-6 bg-fog ${className}`} />

/** Appears only after a moment, so that a quick answer is not announced by a flicker. */
const Skeleton = ({ count = 8, className = '', children }: SkeletonProps & { children: ReactNode }) => (
  <div className="fade-in [animation-delay:150ms] [animation-fill-mode:backwards]" role="status" aria-label="加载中">
    <div className={`animate-pulse motion-reduce:animate-none ${className}`} aria-hidden>
      {Array.from({ length: count }, (_, place) => (
        <div key={place}>{children}</div>
      ))}
    </div>
  </div>
)

/** Goods cards, two side by side. */
export const GridSkeleton = ({ count = 6, className = 'px-15' }: SkeletonProps) => (
  <Skeleton count={count} className={`grid grid-cols-2 gap-10 ${className}`}>
    <Bone className="aspect-square rounded-9" />
    <Bone className="mt-9 h-13" />
    <Bone className="mt-6 h-13 w-3/5" />
    <Bone className="mt-9 mb-6 h-18 w-2/5" />
  </Skeleton>
)

/** Entries with a picture at the left: goods of an order, messages, shops. */
export const ListSkeleton = ({ count, className = 'px-15' }: SkeletonProps) => (
  <Skeleton count={count} className={className}>
    <div className="flex gap-12 py-12">
      <Bone className="size-84 shrink-0 rounded-9" />
      <div className="flex-1 py-4">
        <Bone className="h-14" />
        <Bone className="mt-8 h-14 w-3/5" />
        <Bone className="mt-15 h-16 w-1/3" />
      </div>
    </div>
  </Skeleton>
)

/** Lines of text with a value at the right: records, settings, addresses. */
export const RowsSkeleton = ({ count = 10, className = 'px-15' }: SkeletonProps) => (
  <Skeleton count={count} className={className}>
    <div className="flex h-60 items-center justify-between border-line border-b-[0.5px]">
      <div className="w-1/2">
        <Bone className="h-14" />
        <Bone className="mt-8 h-11 w-3/5" />
      </div>
      <Bone className="h-14 w-50" />
    </div>
  </Skeleton>
)
