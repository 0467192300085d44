import { type ComponentProps, type RefObject, useRef } from 'react'
import { useScrollRestoration } from '~/ui/list/Scroller'

interface PageProps extends ComponentProps<'div'> {
  /** Class for the background. If there are sections on a new colour, it needs an `--end-gap`, as `bg-ground` has. */
  background?: string
  ref?: RefObject<HTMLDivElement | null>
}

/**
 * The scrolling body of a page. A `TitleBar` at its start and a `BottomBar` at its end stay in place, and never cover a field
 * that is scrolled into view. A `PagedList` between them fills the remaining space, and scrolls by itself.
 */
export function Page({ background = 'bg-white', className = '', ref, ...rest }: PageProps) {
  const ownRef = useRef<HTMLDivElement>(null)
  const scroller = ref ?? ownRef
  useScrollRestoration(scroller)
  return (
    <div
      ref={scroller}
      className={`scroller relative flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-none scroll-pt-44 scroll-pb-80 ends-clear [:where(&>*)]:shrink-0 ${background} ${className}`}
      {...rest}
    />
  )
}
