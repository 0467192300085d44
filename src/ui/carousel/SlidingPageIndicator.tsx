interface SlidingPageIndicatorProps {
  page: number
  count: number
  className?: string
}

export const SlidingPageIndicator = ({ page, count, className = '' }: SlidingPageIndicatorProps) => (
  <div className={`h-2 rounded-full bg-ink/46 ${className}`} style={{ width: 8 * count }} aria-hidden>
    <div
      className="h-2 w-8 rounded-full bg-white transition-transform duration-300 motion-reduce:transition-none"
      data-reached
      style={{ transform: `translateX(${8 * page}px)` }}
    />
  </div>
)
