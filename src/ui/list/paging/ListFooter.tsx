import { LoaderCircle } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, type RefObject, useEffect, useRef } from 'react'
import { observeVisibility } from '~/device/observeVisibility'
import { RetryLine } from '~/ui/state/RetryLine'
import type { PagedQuery } from './PagedQuery'

interface ListFooterProps {
  list: Pick<PagedQuery<unknown>, 'hasMore' | 'isLoading' | 'failure' | 'loadMore'>
  scroller: RefObject<HTMLElement | null>
  end?: ReactNode
}

/**
 * The end of a list. It loads the next page well before the user reaches it, and checks again after each page, since pages may be
 * short. The spinner costs work in each frame, so it only turns if a page takes long.
 */
export const ListFooter = observer(function ListFooter({ list, scroller, end }: ListFooterProps) {
  const footer = useRef<HTMLDivElement>(null)
  const { hasMore, isLoading, failure, loadMore } = list
  const waits = hasMore && !isLoading && !failure
  useEffect(() => {
    if (!waits || !footer.current) return
    const askWhenNear = ({ isIntersecting }: IntersectionObserverEntry) => isIntersecting && loadMore()
    return observeVisibility(footer.current, askWhenNear, { root: scroller.current, rootMargin: '0px 0px 150%' })
  }, [waits, loadMore, scroller])
  return (
    <div ref={footer} className="flex flex-col text-12 text-slate [overflow-anchor:none]">
      {failure ? (
        <RetryLine onRetry={loadMore} />
      ) : hasMore ? (
        <p className="flex h-50 items-center justify-center gap-10">
          <LoaderCircle className={`size-16 ${isLoading ? 'animate-spin [animation-delay:500ms]' : ''}`} /> 加载中...
        </p>
      ) : typeof end === 'string' ? (
        <p className="grid h-50 place-items-center">{end}</p>
      ) : (
        end
      )}
    </div>
  )
})
